import { Failure, Toast } from 'orvik-app-basic-module';
import type { UploadControl } from '@/net/sendWithProgress';
import { AuthApi } from '@/net/services';
import { fileChooser } from '@/platform/fileChooser';
import { session } from '@/shell/base/session';
import { ImageFileUtil, type UploadFileOptions } from './ImageFileUtil';
import { Uploads } from './Uploads';

const proxy = AuthApi.getFileServiceProxyService();
const send = jest.spyOn(proxy, 'uploadFile');
const file: UploadFileOptions = { imagePath: 'file:///a.jpg', photoScope: 'enclosure' };
const refusal = new Failure('invalid', '', [{ memberNames: [], errorMessage: '文件过大' }]);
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
  Toast.hideMessages();
});

test.each<[string, Partial<UploadFileOptions>, () => Promise<string>, string, string | undefined]>([
  ['a picture', {}, async () => 'id', 'id', '图片上传成功'],
  ['a document', { type: 'application/pdf' }, async () => 'id', 'id', undefined],
  ['a bank card', { imageFileType: 'Bank' }, async () => 'id', 'id', undefined],
  ['an answer without an id', {}, async () => '', '', '上传失败，请稍后再试'],
  ['a refusal', {}, () => Promise.reject(refusal), '', '文件过大'],
  ['a refusal in words', { failureTipMsg: '未上传' }, () => Promise.reject(new Failure('tooFar')), '', '未上传'],
  ['a call that throws', {}, () => JSON.parse(''), '', '上传失败，请稍后再试'],
  [
    'a log-out meanwhile',
    { failureTipMsg: '未上传' },
    async () => {
      await settled();
      session.end();
      throw new Failure('dropped');
    },
    '',
    undefined,
  ],
])('%s gives an id or the empty text, and leaves no loading toast', async (_name, options, answer, id, told) => {
  send.mockImplementation(answer);
  expect(await ImageFileUtil.uploadFile({ ...file, ...options })).toBe(id);
  expect([Toast.message?.text, Toast.loadings]).toEqual([told, []]);
});

test('a document is sent under its escaped name', async () => {
  send.mockResolvedValue('id');
  await ImageFileUtil.uploadFile({ ...file, fileName: '合同 1.DOCX', type: 'application/octet-stream' });
  const name = '%u5408%u540C%201.DOCX';
  expect(send.mock.lastCall?.[0]).toMatchObject({ fileName: name, data: { name, type: 'application/octet-stream' } });
});

test('overlapping uploads each get their own id; a replaced one gets none', async () => {
  const uploads = new Uploads();
  const stored: string[] = [];
  const [replaced, front, back] = [slowUpload(), slowUpload(), slowUpload()];
  for (const key of ['front', 'front', 'back']) {
    uploads.start(file, (id) => stored.push(`${key}: ${id}`), key);
    await settled();
  }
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
  await settled();
  isOpen = false;
  uploads.start(file, onStored);
  await answer('1');
  expect(send).toHaveBeenCalledTimes(1);
  expect(onStored).not.toHaveBeenCalled();
});

describe('a photo is made small first', () => {
  const render = jest.spyOn(fileChooser, 'render');
  const photo = { ...file, imagePath: 'file:///original.heic', limits: { maxSize: 1000, quality: 0.5 } };
  const small = { uri: 'file:///small.jpg', width: 1000, height: 750 };
  /** The next photo becomes small when the test says so. */
  function slowDrawing() {
    let finish!: (photo: typeof small) => void;
    render.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
    return () => {
      finish(small);
      return settled();
    };
  }

  beforeEach(() => render.mockReset());

  test('and counts as on its way; a failure of either can be tried again', async () => {
    render.mockRejectedValueOnce(new Error('no memory')).mockResolvedValue(small);
    send.mockRejectedValueOnce(new Failure('refused')).mockResolvedValue('id');
    const uploads = new Uploads();
    const onStored = jest.fn();
    uploads.start(photo, onStored);
    const [upload] = uploads.all;
    await settled();
    expect([upload?.hasFailed, Toast.message?.text, send.mock.calls]).toEqual([true, '图片解析异常', []]);
    for (const _try of ['made small', 'sent']) {
      upload?.retry();
      await settled();
    }
    expect(onStored).toHaveBeenCalledWith('id');
    expect(render).toHaveBeenCalledTimes(2);
    expect(send.mock.lastCall?.[0]).toMatchObject({ data: { uri: small.uri } });
  });

  test('one at a time; one that is deleted keeps no other waiting, and is not sent', async () => {
    const [deleted, kept] = [slowDrawing(), slowDrawing()];
    send.mockResolvedValue('id');
    const uploads = new Uploads();
    for (const key of ['deleted', 'kept']) uploads.start(photo, () => {}, key);
    await settled();
    expect(render).toHaveBeenCalledTimes(1);
    uploads.discard('deleted');
    await settled();
    expect(render).toHaveBeenCalledTimes(2);
    await deleted();
    expect(send).not.toHaveBeenCalled();
    await kept();
    expect(send).toHaveBeenCalledTimes(1);
  });

  test('and one that hangs fails in the end, so that those behind it are sent', async () => {
    jest.useFakeTimers();
    slowDrawing();
    render.mockResolvedValue(small);
    send.mockResolvedValue('id');
    const uploads = new Uploads();
    for (const key of ['hanging', 'behind']) uploads.start(photo, () => {}, key);
    await jest.advanceTimersByTimeAsync(60_000);
    jest.useRealTimers();
    expect(uploads.all.map(({ key, hasFailed }) => [key, hasFailed])).toEqual([['hanging', true]]);
  });
});

test('a log-out stops an upload, whose toast does not come back once its page was left', async () => {
  const answer = slowUpload();
  void ImageFileUtil.uploadFile(file);
  await settled();
  const { onProgress, signal } = (send.mock.lastCall?.[0] ?? {}) as UploadControl;
  Toast.hideAll();
  onProgress?.(0.5);
  expect(Toast.loadings).toEqual([]);
  session.end();
  expect(signal?.aborted).toBe(true);
  await answer('1');
});

test.each([
  ['told', 'refused', '删除失败,请重试'],
  ['not told once its driver has left', 'dropped', undefined],
] as const)('a deletion that fails is %s, and gives nothing', async (_name, why, told) => {
  Toast.hideMessages();
  jest.spyOn(proxy, 'deleteDiskFile').mockRejectedValue(new Failure(why));
  expect(await ImageFileUtil.deleteDiskImageFile(['id'], true)).toBeUndefined();
  expect([Toast.message?.text, Toast.loadings]).toEqual([told, []]);
});
