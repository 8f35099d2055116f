import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Hub } from './hub';
import { PlatformState } from './state';

/** A running platform, as tests and the page for developers steer it. */
export class Platform {
  /** Read it anew each time: a reset replaces it. */
  state = new PlatformState();
  readonly hub: Hub;

  constructor(private readonly server: Server) {
    this.hub = new Hub(server, (token) => this.state.driverWithToken(token)?.phone);
  }

  get url() {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  /** Ends the driver's logins and tells his clients, as when he logs in on another phone. */
  forceLogout(phone: string, msg = '您的账号已在其他设备登录') {
    this.state.closeSessionsOf(phone);
    return this.hub.push(phone, { method: 'Auth.NotifyUserOffline', data: { msg } });
  }

  /** Back to the seed data: nobody is logged in, and no switch is on. */
  reset() {
    this.state = new PlatformState();
  }

  async close() {
    this.hub.close();
    this.server.closeAllConnections();
    await new Promise((resolve) => this.server.close(resolve));
  }
}
