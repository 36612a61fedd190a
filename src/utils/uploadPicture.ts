import { whileLoading } from '@/platform/dialog'
import { compressed } from '@/platform/files'
import { pickPictures } from './appPermission'
import { reportIfBug } from './failure'
import { $uploadFileImg } from './globalMethods'
import { under5MB } from './uploads'

/**
 * Lets the visitor pick one picture, such as an avatar, and uploads it behind the loading
 * indicator. Gives its address, or nothing where it has told the visitor why. One that is there
 * already, such as a pasted one, is `given`.
 */
export async function uploadPicture(given?: File): Promise<string | undefined> {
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
  }
}
