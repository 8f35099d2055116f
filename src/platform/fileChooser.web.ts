import type { FileChooser } from './fileChooser';

/** Must be called soon after a tap, or the browser opens nothing. */
const choose = (accept: string, capture?: string) =>
  new Promise<File | undefined>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, hidden: true });
    if (capture) input.setAttribute('capture', capture);
    const finish = () => {
      resolve(input.files?.[0]);
      input.remove();
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    // Safari reports no choice for an input that is not in the page.
    document.body.append(input);
    input.click();
  });

const describe = (file: File | undefined) =>
  file && { uri: URL.createObjectURL(file), name: file.name, bytes: file.size };

export const fileChooser: FileChooser = {
  mayUse: async () => true,

  choosePicture: (source) => choose('image/*', source === 'camera' ? 'environment' : undefined).then(describe),

  chooseDocument: () => choose('.pdf,.doc,.docx').then(describe),

  async render(uri, { maxSize, quality }, square) {
    const picture = Object.assign(new Image(), { src: uri });
    await picture.decode();
    const [fullWidth, fullHeight] = square ? [square.side, square.side] : [picture.naturalWidth, picture.naturalHeight];
    const factor = square ? maxSize / square.side : Math.min(1, maxSize / Math.max(fullWidth, fullHeight));
    const width = Math.round(fullWidth * factor);
    const height = Math.round(fullHeight * factor);
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const context = canvas.getContext('2d');
    if (context) {
      // A JPEG would show what is transparent as black.
      context.fillStyle = '#fff';
      context.fillRect(0, 0, width, height);
      context.imageSmoothingQuality = 'high';
      context.drawImage(picture, square?.x ?? 0, square?.y ?? 0, fullWidth, fullHeight, 0, 0, width, height);
    }
    const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
    if (!context || !jpeg) throw new Error('The picture cannot be drawn.');
    return { uri: URL.createObjectURL(jpeg), width, height };
  },
};
