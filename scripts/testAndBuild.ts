/** Runs the unit tests, and builds meanwhile what the browser tests open. */
import { exec, spawn } from 'node:child_process';
import { once } from 'node:events';
import { promisify } from 'node:util';

async function testAndBuild() {
  const building = promisify(exec)('tsx e2e/prepare.ts').then(
    () => '',
    ({ message }: Error) => message,
  );
  const [status] = await once(spawn('jest', { shell: true, stdio: 'inherit' }), 'exit');
  // Told last, where nothing hides it; and nothing runs on after failed tests.
  const failure = await building;
  if (failure) console.error(failure);
  process.exitCode = status === 0 && !failure ? 0 : 1;
}

testAndBuild();
