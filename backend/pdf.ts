/**
 * Builds a PDF by hand: text is cut into lines of up to 22 UTF-16 units, written as hex, and
 * wrapped in numbered objects followed by a table of their offsets.
 */
const LINE = /.{1,22}/g

const hex = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex')

const FONT = `<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H
/DescendantFonts[<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light
/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>>>]>>`

/** A plain PDF file of Chinese text. Each page is a list of paragraphs, and each of them a line here. */
export function pdfOf(pages: string[][]) {
  // Objects 1 to 3 are catalog, page list and font, so the first page is 4 with its content in 5,
  // the next 6 and 7.
  const kids = pages.map((_, index) => `${4 + 2 * index} 0 R`).join(' ')
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Kids[${kids}]/Count ${pages.length}/MediaBox[0 0 420 595]/Resources<</Font<</F 3 0 R>>>>>>`,
    FONT,
    ...pages.flatMap((paragraphs, index) => {
      const lines = paragraphs.map((text) => text.replace(LINE, (line) => `<${hex(line)}>' `))
      const text = `BT /F 14 Tf 22 TL 56 550 Td\n${lines.join('T*\n')}ET`
      return [
        `<</Type/Page/Parent 2 0 R/Contents ${5 + 2 * index} 0 R>>`,
        `<</Length ${text.length}>>\nstream\n${text}\nendstream`,
      ]
    }),
  ]
  let file = '%PDF-1.4\n'
  let places = '0000000000 65535 f \n'
  for (const [index, object] of objects.entries()) {
    // Offsets must count bytes. String length serves because hex keeps the whole file in ASCII.
    places += `${String(file.length).padStart(10, '0')} 00000 n \n`
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
  }
  const size = objects.length + 1
  return `${file}xref\n0 ${size}\n${places}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`
}
