import { getDocumentAsync } from 'expo-document-picker';
import { fileChooser } from '@/platform/fileChooser';
import { files } from './device';

jest.mock('expo-document-picker');

test('a document is no larger than it is, though the app that keeps it has not said so', async () => {
  const uri = 'file:///cache/DocumentPicker/a.pdf';
  files.set(uri, new Uint8Array(3));
  const document = { uri, name: '保单.pdf', size: undefined, lastModified: 0 };
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [document] });
  expect(await fileChooser.chooseDocument()).toEqual({ uri, name: '保单.pdf', bytes: 3 });
});
