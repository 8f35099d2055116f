const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const tsx = require('tsx/cjs/api');
const WebSocket = require('ws');

/** The stand-in reads the settings of development into the process, where the next test file would find them. */
function loadPlatform() {
  const own = { ...process.env };
  const { startPlatform } = tsx.require('../server/index.ts', __filename);
  const settings = { ...process.env };
  for (const name of Object.keys(settings)) if (!(name in own)) delete process.env[name];
  return { startPlatform, settings };
}

/** A phone's script runtime, with a platform of its own that runs outside of it. */
module.exports = class extends ReactNativeEnvironment {
  timers = new Set();

  async setup() {
    await super.setup();
    const { startPlatform, settings } = loadPlatform();
    this.platform = await startPlatform();
    Object.assign(this.global.process.env, settings, { EXPO_PUBLIC_APP_API: this.platform.url });
    Object.assign(this.global, {
      outside: { platform: this.platform, fetch, FormData, Blob },
      WebSocket,
      setTimeout: this.watched(setTimeout),
      setInterval: this.watched(setInterval),
    });
  }

  /** The client never ends, and its timers would keep Jest from ending. */
  async teardown() {
    this.hasEnded = true;
    for (const timer of this.timers) clearTimeout(timer);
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
