/** Runs the unit tests, and builds meanwhile what the browser tests open. */
import { exec, spawn } from 'node:child_process';
import { once } from 'node:events';
import { promisify } from 'node:util';

async function testAndBuild() {
  const tests = spawn(process.execPath, [require.resolve('jest/bin/jest')], { stdio: 'inherit' });
  const building = promisify(exec)('tsx e2e/prepare.ts').then(
    () => '',
    ({ message }: Error) => {
      // When the build has failed, for example because there is no browser, the tests need not run on for minutes.
      tests.kill();
      return message;
    },
  );
  const [status, signal] = await once(tests, 'exit');
  if (signal === 'SIGKILL') console.error('The system has ended the unit tests, most likely for want of memory.');
  // Also after failed tests this waits for the build, so that nothing runs on. Its failure is printed last, to be seen.
  const failure = await building;
  if (failure) console.error(failure);
  process.exitCode = status === 0 && !failure ? 0 : 1;
}

testAndBuild();
