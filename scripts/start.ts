/** Serves the client for development, with the stand-in platform behind it. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { startPlatform } from '../server';
import { runCommand } from './command';
import writePdfViewer from './pdfViewer';

/** The given port, or the next one that nobody uses. */
async function freePort(port: number): Promise<number> {
  try {
    // On a Mac one program may hold a port on all addresses, and another the same port on this one.
    for (const host of [undefined, '127.0.0.1']) {
      const probe = createServer().listen(port, host);
      await once(probe, 'listening');
      await once(probe.close(), 'close');
    }
    return port;
  } catch {
    return freePort(port + 1);
  }
}

/** Serves the page. The bundler's last output is kept, and shown only if the bundler ends. */
function startBundler(port: number, appApi: string) {
  // Without `--localhost` the whole network could read the source there.
  const cli = [require.resolve('expo/bin/cli'), 'start', '--web', '--localhost', '--port', String(port)];
  const bundler = spawn(process.execPath, cli, {
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, EXPO_PUBLIC_APP_API: appApi, EXPO_OFFLINE: '1', BROWSER: 'none' },
  });
  let lastWords = '';
  for (const output of [bundler.stdout, bundler.stderr])
    output.on('data', (text) => {
      lastWords = (lastWords + text).slice(-4000);
    });
  bundler.on('exit', () => {
    console.error(`The bundler has ended.\n${lastWords}`);
    process.exit(1);
  });
  process.on('exit', () => bundler.kill());
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => process.exit());
}

/** Waits for the page and its script, which is bundled when it is first asked for. */
async function firstAnswer(address: string) {
  for (;;) {
    const page = await fetch(address).catch(() => undefined);
    const script = page?.ok && /<script src="([^"]+)"/.exec(await page.text())?.[1];
    if (script) return fetch(new URL(script, address));
    await wait(200);
  }
}

async function start() {
  console.log('Starting…');
  writePdfViewer();
  const platform = await startPlatform({ port: await freePort(8080) });
  const port = await freePort(8081);
  startBundler(port, platform.url);
  const address = `http://localhost:${port}`;
  const script = await firstAnswer(address);
  if (!script.ok) console.error(`The client has an error; the page shows it too.\n${await script.text()}`);

  const [driver] = platform.state.drivers;
  console.log(`
  Client    ${address}
  Log in    ${driver?.phone}, password ${driver?.password}
  Platform  ${platform.url}/dev
  Widgets   ${address}/dev/widgets

Ctrl-C ends both.`);
}

runCommand(start);
