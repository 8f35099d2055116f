import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Hub } from './hub';
import { PlatformState } from './state';

/** A running platform, as tests and the page for developers steer it. */
export class Platform {
  /** Read it anew each time: a reset replaces it. */
  state: PlatformState;
  readonly hub: Hub;

  constructor(private readonly server: Server) {
    this.hub = new Hub(server, (token) => this.state.driverWithToken(token)?.phone);
    this.state = new PlatformState(this.hub);
  }

  get url() {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  /**
   * What was wrong since the last reset, in words: a request that nobody answers, one that lacks a value, an answer
   * that threw. A test that runs the client expects none.
   */
  get faults() {
    return [...this.state.faults];
  }

  /** Ends the driver's logins and tells his clients, as when he logs in on another phone. */
  forceLogout(phone: string, msg = '您的账号已在其他设备登录') {
    this.state.closeSessionsOf(phone);
    return this.hub.push(phone, { method: 'Auth.NotifyUserOffline', data: { msg } });
  }

  /** Back to the seed data: nobody is logged in, no switch is on, and nothing is left to be done later. */
  reset() {
    this.state.end();
    this.state = new PlatformState(this.hub);
  }

  async close() {
    this.state.end();
    this.hub.close();
    this.server.closeAllConnections();
    await new Promise((resolve) => this.server.close(resolve));
  }
}
