import { onScopeDispose } from 'vue'

/** Hears what the page that embeds the app posts to it, until the calling component is gone. */
export function onParentMessage(listener: (data: unknown) => void) {
  const hear = ({ source, data }: MessageEvent) => {
    if (source === window.parent && source !== window) listener(data)
  }
  addEventListener('message', hear)
  onScopeDispose(() => removeEventListener('message', hear))
}
