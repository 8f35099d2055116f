interface Size {
  width: number;
  height: number;
}

/** Makes a JPEG of this size of a part of the picture, and gives its address. */
export async function drawJpeg(
  picture: CanvasImageSource,
  part: Size & { x: number; y: number },
  { width, height }: Size,
  quality: number,
) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d');
  if (context) {
    // A JPEG would show what is transparent as black.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, width, height);
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, part.x, part.y, part.width, part.height, 0, 0, width, height);
  }
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!context || !jpeg) throw new Error('The picture cannot be drawn.');
  return URL.createObjectURL(jpeg);
}
