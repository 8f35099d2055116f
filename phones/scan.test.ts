import { encode } from 'jpeg-js';
import encodeQR from 'qr';
import { Platform } from 'react-native';
import { fileChooser } from '@/platform/fileChooser';
import { phoneQuestions } from '@/platform/phoneQuestions';
import { Actions } from '@/shell/base/Actions';
import { drivers } from '../e2e/client';
import { button, press, rest, startClient, until } from './client';
import { files } from './device';

const SIDE = 264;

function photoOf(text: string) {
  const dots = encodeQR(text, 'raw', { border: 4 });
  const dotAt = (pixel: number) => Math.floor((pixel * dots.length) / SIDE);
  const data = Uint8Array.from({ length: SIDE * SIDE * 4 }, (_, byte) => {
    const pixel = byte >> 2;
    return dots[dotAt(Math.floor(pixel / SIDE))]?.[dotAt(pixel % SIDE)] ? 30 : 230;
  });
  return new Uint8Array(encode({ width: SIDE, height: SIDE, data }, 60).data);
}

beforeAll(() => startClient({ as: drivers.certified }));

test("an order's code is read from a photo of the album", async () => {
  files.set('file:///album/code.jpg', photoOf('https://a.cn/?orderId=7'));
  const callBack = jest.fn();
  Actions.push('QRCodeScreen', { callBack });
  await press(button('相册'));
  await until(() => expect(callBack).toHaveBeenCalledWith('7'));
});

test('for the face check Android asks for the camera, which its page cannot, once other questions are answered', async () => {
  const ask = jest.spyOn(fileChooser, 'mayUse');
  let answerOther = () => {};
  void phoneQuestions.addRequest(
    () =>
      new Promise<void>((resolve) => {
        answerOther = resolve;
      }),
  );
  Actions.push('FaceWebview', { url: 'https://example.com/face' });
  await rest();
  expect(ask).not.toHaveBeenCalled();
  answerOther();
  await rest();
  expect(ask.mock.calls).toEqual(Platform.OS === 'android' ? [['camera']] : []);
});
