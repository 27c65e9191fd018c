/** Turns a canvas into a JPEG file. Empty parts become white. */
export function jpegOf(canvas: HTMLCanvasElement) {
  const paper = canvas.getContext('2d')!
  paper.resetTransform()
  Object.assign(paper, { globalCompositeOperation: 'destination-over', fillStyle: '#fff' })
  paper.fillRect(0, 0, canvas.width, canvas.height)
  return new Promise<Blob>((done, fail) =>
    canvas.toBlob(picture => (picture ? done(picture) : fail(new Error('no room for the picture'))), 'image/jpeg', 0.92),
  )
}
