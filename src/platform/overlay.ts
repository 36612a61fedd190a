/** The kit makes its overlay a button without a name; a popup's own buttons are the ones to be read out. */
export const SILENT_OVERLAY: object = { role: undefined, tabindex: undefined }
