import { Toast } from 'orvik-app-basic-module';
import { fileChooser } from '@/platform/fileChooser';
import { chooseDocument, choosePhoto, formPhotoOptions, whenAllowed } from './chooseFile';

const MB = 1024 * 1024;
const wrongType = '文件类型错误，请重新选择！';
const wrongSize = '文件不能超过10M,请重新选择';

beforeEach(() => Toast.hideMessages());

test.each([
  ['Report.Final.PDF', 10 * MB, undefined],
  ['a.docx', 10 * MB + 1, wrongSize],
  ['a.pdf', 0, '文件内容为空，请重新选择'],
  ['a.doc', undefined, wrongSize],
  ['pdf', 1, wrongType],
  ['a.pdf.xlsx', 1, wrongType],
])('the document %s of %s bytes', async (name, bytes, refusal) => {
  jest.spyOn(fileChooser, 'chooseDocument').mockResolvedValue({ uri: 'file:///a', name, bytes });
  expect([(await chooseDocument())?.name, Toast.message?.text]).toEqual([refusal ? undefined : name, refusal]);
});

test('a refused permission opens nothing, and says so', async () => {
  jest.spyOn(fileChooser, 'mayUse').mockResolvedValue(false);
  expect([await whenAllowed('camera', () => 'opened'), Toast.message?.text]).toEqual([
    undefined,
    '请检查相机或相册权限',
  ]);
});

test('while the phone fetches a photo, something shows that it does', async () => {
  jest.replaceProperty(fileChooser, 'fetchesPhotos', true);
  let fetch = (_photo: { uri: string; name: string }) => {};
  jest.spyOn(fileChooser, 'choosePicture').mockReturnValue(new Promise((resolve) => (fetch = resolve)));
  const choice = choosePhoto('album', formPhotoOptions());
  expect(Toast.loadings).toHaveLength(1);
  fetch({ uri: 'file:///a.heic', name: 'a.heic' });
  expect([(await choice)?.name, Toast.loadings]).toEqual(['a.jpg', []]);
});
