import { showToast, whileLoading } from '@/platform/dialog'
import { compressed } from '@/platform/files'
import { seenPage } from '@/platform/pageStack'
import { pickPictures } from './appPermission'
import { reportIfBug } from './failure'
import { $uploadFileImg, tellOn } from './globalMethods'
import { under5MB, uploadMessages } from './uploads'

/**
 * Lets the visitor pick one picture, such as an avatar, and uploads it behind the loading
 * indicator. Gives its address, or nothing where it has told the visitor why. One that is there
 * already, such as a pasted one, is `given`.
 */
export async function uploadPicture(given?: File): Promise<string | undefined> {
  const page = seenPage()
  const [file] = await (given ? compressed([given]) : pickPictures())
  if (!file) return
  if (file.size > under5MB.maxSize) {
    await under5MB.tooLarge()
    return
  }
  try {
    return await whileLoading('上传中', () => $uploadFileImg(file))
  } catch (failure) {
    reportIfBug(failure)
    tellOn(page, failure, uploadMessages.failed)
  }
}

/** Uploads pasted pictures one after the other, and gives the address of each that has arrived. */
export async function uploadPictures(given: File[]) {
  const page = seenPage()
  const addresses: (string | undefined)[] = []
  for (const file of given) {
    addresses.push(await uploadPicture(file))
    // Whoever has left is not held up by the next one.
    await page?.shown()
  }
  // The next picture's indicator has taken the place of what was said.
  if (addresses.slice(0, -1).includes(undefined)) showToast('有图片未能添加，请重试或换一张')
  return addresses
}
