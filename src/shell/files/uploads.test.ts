import { Toast } from 'orvik-app-basic-module';
import type { UploadControl } from '@/net/sendWithProgress';
import { AuthApi } from '@/net/services';
import { session } from '@/shell/base/session';
import { ImageFileUtil, type UploadFileOptions } from './ImageFileUtil';
import { Uploads } from './Uploads';

const proxy = AuthApi.getFileServiceProxyService();
const send = jest.spyOn(proxy, 'uploadFile');
const file: UploadFileOptions = { imagePath: 'file:///a.jpg', photoScope: 'enclosure' };
const refusal = [{ memberNames: [], errorMessage: '文件过大' }];
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** The next upload gets its id when the test says so. */
function slowUpload() {
  let answer!: (id: string) => void;
  send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  return async (id: string) => {
    answer(id);
    await settled();
  };
}

beforeEach(() => {
  send.mockReset();
  Toast.hideMessage();
});

test.each<[string, Partial<UploadFileOptions>, () => Promise<string>, string, string | undefined]>([
  ['a picture', {}, async () => 'id', 'id', '图片上传成功'],
  ['a document', { type: 'application/pdf' }, async () => 'id', 'id', undefined],
  ['a bank card', { imageFileType: 'Bank' }, async () => 'id', 'id', undefined],
  ['an answer without an id', {}, async () => '', '', '上传失败，请稍后再试'],
  ['a refusal', {}, () => Promise.reject(refusal), '', '文件过大'],
  ['a refusal in words', { failureTipMsg: '未上传' }, () => Promise.reject('电子围栏'), '', '未上传'],
  ['a call that throws', {}, () => JSON.parse(''), '', '上传失败，请稍后再试'],
  [
    'a log-out meanwhile',
    { failureTipMsg: '未上传' },
    async () =>
      settled()
        .then(() => session.end())
        .then(() => 'id'),
    '',
    undefined,
  ],
])('%s gives an id or the empty text, and leaves no loading toast', async (_name, options, answer, id, told) => {
  send.mockImplementation(answer);
  expect(await ImageFileUtil.uploadFile({ ...file, ...options })).toBe(id);
  expect([Toast.message?.text, Toast.loadings]).toEqual([told, []]);
});

test('overlapping uploads each get their own id; a replaced one gets none', async () => {
  const uploads = new Uploads();
  const stored: string[] = [];
  const [replaced, front, back] = [slowUpload(), slowUpload(), slowUpload()];
  for (const key of ['front', 'front', 'back']) uploads.start(file, (id) => stored.push(`${key}: ${id}`), key);
  await back('3');
  await replaced('1');
  expect(uploads.all.map(({ key }) => key)).toEqual(['front']);
  await front('2');
  expect([stored, uploads.all]).toEqual([['back: 3', 'front: 2'], []]);
});

test('after the page has closed nothing is sent, and an id that still comes goes to nobody', async () => {
  let isOpen = true;
  const onStored = jest.fn();
  const answer = slowUpload();
  const uploads = new Uploads(() => isOpen);
  uploads.start(file, onStored);
  isOpen = false;
  uploads.start(file, onStored);
  await answer('1');
  expect(send).toHaveBeenCalledTimes(1);
  expect(onStored).not.toHaveBeenCalled();
});

test('a log-out stops an upload, whose toast does not come back once its page was left', async () => {
  const answer = slowUpload();
  void ImageFileUtil.uploadFile(file);
  const { onProgress, signal } = (send.mock.lastCall?.[0] ?? {}) as UploadControl;
  Toast.hideAll();
  onProgress?.(0.5);
  expect(Toast.loadings).toEqual([]);
  session.end();
  expect(signal?.aborted).toBe(true);
  await answer('1');
});

test('a deletion that fails is told and gives nothing', async () => {
  jest.spyOn(proxy, 'deleteDiskFile').mockRejectedValue([]);
  expect(await ImageFileUtil.deleteDiskImageFile(['id'], true)).toBeUndefined();
  expect([Toast.message?.text, Toast.loadings]).toEqual(['删除失败,请重试', []]);
});
