const { TestEnvironment } = require('jest-environment-jsdom');

/** The imitated page of a browser, with functions that browsers have and the imitation lacks. */
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    const network = { fetch, Request, Response, Headers, AbortController, AbortSignal };
    Object.assign(this.global, network, { TextEncoder, TextDecoder, Uint8Array });
  }
};
