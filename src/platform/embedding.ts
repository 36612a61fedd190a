import { onScopeDispose } from 'vue'

/** Hears what the page that embeds the app posts to it, until the calling component is gone. */
export function onParentMessage(listener: (data: unknown, origin: string) => void) {
  const hear = ({ source, data, origin }: MessageEvent) => {
    if (source === window.parent && source !== window) listener(data, origin)
  }
  addEventListener('message', hear)
  onScopeDispose(() => removeEventListener('message', hear))
}
