/** Android 11 and later call a question that was only tapped away answered for good, and ask it again all the same. */
test('who has tapped the question for the camera away is asked again at his next press', async () => {
  let permission = { granted: false, canAskAgain: true };
  const answers = [false, true];
  const ask = async () => {
    const granted = answers.shift() ?? false;
    permission = { granted, canAskAgain: granted };
    return permission;
  };
  jest.doMock('expo-image-picker', () => ({
    getCameraPermissionsAsync: async () => permission,
    requestCameraPermissionsAsync: ask,
  }));
  const { fileChooser } = require('@/platform/fileChooser');
  expect([await fileChooser.mayUse('camera'), await fileChooser.mayUse('camera')]).toEqual([false, true]);
});
