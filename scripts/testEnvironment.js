const { TestEnvironment } = require('jest-environment-jsdom');

/** A browser's page, with what browsers have and its imitation lacks. */
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    const network = { fetch, Request, Response, Headers, AbortController, AbortSignal };
    Object.assign(this.global, network, { TextEncoder, TextDecoder, Uint8Array });
  }
};
