import { whileChoosing } from './application'
import { showToast, whileLoading } from './dialog'
import { hasTap } from './tap'

export interface ChooseOptions {
  /** Something else than pictures. */
  accept?: string
  /** How many are asked for; the phone may let more be picked. */
  count?: number
  /** Opens the camera at once where the phone has one. */
  camera?: boolean
}

const pick = ({ accept = 'image/*', count = 1, camera }: ChooseOptions) =>
  whileChoosing(
    () =>
      new Promise<File[]>((resolve) => {
        const input = document.createElement('input')
        input.type = 'file'
        input.accept = accept
        input.multiple = count > 1
        input.style.display = 'none'
        if (camera) input.setAttribute('capture', 'environment')
        const settle = () => {
          resolve([...(input.files ?? [])])
          input.remove()
        }
        input.addEventListener('change', settle)
        input.addEventListener('cancel', settle)
        document.body.append(input)
        input.click()
      }),
  )

/** Pictures as they may be handed on; those that cannot be read are left out, which it tells. */
export const compressed = (picked: File[]): Promise<File[]> =>
  whileLoading('处理中', async () => {
    const files: File[] = []
    // One after the other, since each takes much memory.
    for (const file of picked) {
      const pictures = import('./pictures')
      const picture = await pictures.then(({ compress }) => compress(file)).catch(() => null)
      if (picture) files.push(picture)
    }
    if (files.length < picked.length) showToast('有图片无法读取，请重试或换一张')
    return files
  })

/** Lets the user pick files, pictures compressed; an empty list when nothing was picked. */
export async function chooseFiles(options: ChooseOptions = {}): Promise<File[]> {
  const picked = (await hasTap()) ? await pick(options) : []
  // Not every phone tells that a file is a picture.
  return picked.length && !options.accept ? compressed(picked) : picked
}

/** A file as an address that holds all of it. */
export const dataUrl = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

/** Hands a file to the phone, which keeps or opens it. */
export function saveFile(file: Blob, name: string) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
