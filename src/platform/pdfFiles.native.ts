import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';
import { folderForCopy } from './documentCopies';

/** As text, so that the web view needs no access to files. */
export async function pdfViewerSource() {
  const { localUri, uri } = await Asset.fromModule(require('../../public/pdf/viewer.html')).downloadAsync();
  return { html: await new File(localUri ?? uri).text() };
}

export async function readAsBase64(address: string) {
  if (!/^https?:/i.test(address)) return new File(address).base64();
  const folder = folderForCopy();
  const copy = new File(folder, 'document.pdf');
  try {
    // `downloadFileAsync` gives up after ten seconds without a byte.
    await File.createDownloadTask(address, copy, { sessionType: 'foreground' }).downloadAsync();
    return await copy.base64();
  } finally {
    if (folder.exists) folder.delete();
  }
}
