import { whileChoosing } from './application'

export interface ChooseOptions {
  accept?: string
  /** How many are asked for; the phone may let more be picked. */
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
          resolve([...(input.files ?? [])])
          input.remove()
        }
        input.addEventListener('change', settle)
        input.addEventListener('cancel', settle)
        document.body.append(input)
        input.click()
      }),
  )

/** Hands a file to the phone, which keeps or opens it. */
export function saveFile(file: Blob, name: string) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
