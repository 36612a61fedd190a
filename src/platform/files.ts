import { whileChoosing } from './application'

export interface ChooseOptions {
  accept?: string
  count?: number
  /** Opens the camera at once where the phone has one. */
  camera?: boolean
}

/** Lets the user pick files; an empty list when nothing was picked. */
export const chooseFiles = ({ accept = 'image/*', count = 1, camera }: ChooseOptions = {}) =>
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
          resolve([...(input.files ?? [])].slice(0, count))
          input.remove()
        }
        input.addEventListener('change', settle)
        input.addEventListener('cancel', settle)
        document.body.append(input)
        input.click()
      }),
  )

/** Redraws a picture no wider than `width`; quality from 0 to 100. */
export async function compressImage(picture: Blob, { width = 1280, quality = 80 } = {}) {
  const bitmap = await createImageBitmap(picture)
  const scale = Math.min(1, width / bitmap.width)
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(bitmap.width * scale)
  canvas.height = Math.round(bitmap.height * scale)
  canvas.getContext('2d')?.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  bitmap.close()
  return new Promise<Blob>((resolve, reject) =>
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('picture not drawn'))),
      'image/jpeg',
      quality / 100,
    ),
  )
}

/** Hands a file to the phone, which keeps or opens it. */
export function saveFile(file: Blob, name: string) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
