const { readFileSync } = require('node:fs');
const { parseEnv } = require('node:util');
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const tsx = require('tsx/cjs/api');
const WebSocket = require('ws');

const settings = parseEnv(readFileSync(require.resolve('../development.env'), 'utf8'));

// Jest does not wait for a worker as long as Node takes to free a whole client's heap, so the worker exits at once.
// A worker that leaks timers or connections never gets here.
process.once('beforeExit', () => process.exit());

/** Loaded here for `layout.ts`, which could not `require` it: the module loads its own code asynchronously. */
const loadingYoga = import('yoga-layout/load').then(async (module) => ({ ...module, ...(await module.loadYoga()) }));

/** The stand-in platform writes its settings into `process.env`. They are removed, or other tests would find them. */
function startPlatform() {
  const unset = Object.keys(settings).filter((name) => !process.env[name]);
  const server = tsx.require('../server/index.ts', __filename);
  for (const name of unset) delete process.env[name];
  return server.startPlatform();
}

/** A phone's script runtime, with a platform of its own that runs outside of it. */
module.exports = class extends ReactNativeEnvironment {
  timers = new Set();

  async setup() {
    await super.setup();
    this.platform = await startPlatform();
    Object.assign(this.global.process.env, settings, process.env, { EXPO_PUBLIC_APP_API: this.platform.url });
    Object.assign(this.global, {
      outside: { platform: this.platform, yoga: await loadingYoga, fetch, FormData, Blob },
      WebSocket,
      setTimeout: this.watched(setTimeout),
      setInterval: this.watched(setInterval),
    });
  }

  /** The client never ends, and its timers would keep Jest from ending. */
  handleTestEvent({ name }) {
    if (name !== 'teardown') return;
    this.hasEnded = true;
    for (const timer of this.timers) clearTimeout(timer);
  }

  async teardown() {
    await this.platform.close();
    await super.teardown();
  }

  watched(start) {
    return (...args) => {
      if (this.hasEnded) return undefined;
      const timer = start(...args);
      this.timers.add(timer);
      return timer;
    };
  }
};
