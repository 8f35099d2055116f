import { File } from 'expo-file-system';
import { readAsBase64 } from '@/platform/pdfFiles';
import { updater } from '@/platform/updater';

/** A download that breaks off once nothing has come for so long, as each of the library's kinds does on Android. */
const within = (patience: number) => (_address: string, target: object) =>
  new Promise<File>((resolve, reject) => {
    const file = target as File;
    setTimeout(() => {
      file.write('all of it');
      resolve(file);
    }, 20_000);
    setTimeout(reject, patience, new Error('timeout'));
  });

const transfer = { onProgress() {}, signal: new AbortController().signal, isAwaited: () => true };

test.each([
  ['contract', () => readAsBase64('https://a.cn/contract.pdf')],
  [
    'newer client',
    () => updater.installPackage({ downloadUrl: 'https://a.cn/a.apk', md5Sum: 'digest', appVersion: '7' }, transfer),
  ],
])('a %s arrives although for 20 seconds, in a tunnel, nothing of it comes', async (_, load) => {
  jest.useFakeTimers();
  Object.defineProperty(File.prototype, 'md5', { get: () => 'digest', configurable: true });
  File.downloadFileAsync = within(10_000);
  File.createDownloadTask = (address, file) => ({ downloadAsync: () => within(60_000)(address, file) }) as never;
  const end = load().then(
    () => 'there',
    (reason) => reason,
  );
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await end).toBe('there');
  jest.useRealTimers();
});
