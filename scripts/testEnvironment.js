const { TestEnvironment } = require('jest-environment-jsdom');

/** A browser's page, with what browsers have and its imitation lacks. */
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    Object.assign(this.global, { fetch, Request, Response, Headers, TextEncoder, TextDecoder, Uint8Array });
  }
};
