import { noting } from '../../utils/endpoint'

/** Stores the form's `file` in the folder `dir` of the domain `domainId`; answers its address. */
export const uploadFile = noting<FormData, string>('UPLOAD', '/upload')
