import { openClient } from '../e2e/client';
import { type Benchmark, type Measure, scriptTime } from './benchmark';

const typingIn =
  (form: string, label: string): Measure =>
  async (page, platform) => {
    await openClient(page, platform, `/dev/forms/${form}`);
    await page.getByRole('textbox', { name: label }).fill('');
    const presses = [...'37010219850'].map((key) => () => page.keyboard.press(key));
    return { 'script for a key press, ms': await scriptTime(page, presses) };
  };

export default {
  title: 'A key press in a form',
  aim: 'under 8 ms of script, and hardly more in the largest form than in a small one',
  runs: 5,
  subjects: {
    'driver certification': typingIn('DriverAuthFormConfig', '身份证号'),
    'new password': typingIn('ForgetPasswordFormConfig', '账号'),
  },
} satisfies Benchmark;
