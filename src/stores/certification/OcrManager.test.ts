import { OcrManager } from './OcrManager';

test('a kind of photo that nothing reads is finished at once, so that its tile does not wait for good', () => {
  const [ocrCall, finish] = [jest.fn(), jest.fn()];
  OcrManager.ocr('address', { ocrType: 'driverPhotoURL' }, ocrCall, finish);
  expect([ocrCall.mock.calls, finish.mock.calls]).toEqual([[], [[]]]);
});
