import type { SettleInApplication } from '@/subjects/merchants/api'
import {
  type PhotoName,
  photoKinds,
  photoNames,
  storedPhotos,
} from '@/subjects/merchants/application'
import { $toast } from '@/utils/globalMethods'
import { MEGABYTE, type Uploads, useUploads } from '@/utils/uploads'

/** An uploader for each kind of photo, filled with what the application has stored. */
export function usePhotos(application: SettleInApplication) {
  const entries = photoNames.map((name) => {
    const { max, megabytes = 10 } = photoKinds[name]
    const uploads = useUploads({
      max,
      maxSize: megabytes * MEGABYTE,
      tooLarge: () => $toast(`文件大小不能超过${megabytes}M`),
    })
    uploads.reset(storedPhotos(name, application))
    return [name, uploads]
  })
  return Object.fromEntries(entries) as Record<PhotoName, Uploads>
}
