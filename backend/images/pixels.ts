import sharp from 'sharp'

/** A drawing as a WebP picture of the size that it names. Words would need a font and are lost. */
export const toPixels = (drawing: string) =>
  sharp(Buffer.from(drawing)).webp({ quality: 90, effort: 0, smartSubsample: true }).toBuffer()
