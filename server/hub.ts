import { randomUUID } from 'node:crypto';
import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { bearerToken } from './state';

/** One message, which goes out under the name of its method. */
export interface HubMessage {
  method: string;
  data?: unknown;
  code?: number;
  msg?: string;
}

export const hubPath = '/ws/hubs/app';

const PING_INTERVAL = 15_000;
/** Ends each record of the SignalR protocol. */
const RECORD_END = '\x1e';

const recordType = { invocation: 1, ping: 6, close: 7 } as const;

const send = (socket: WebSocket, record: object) => socket.send(JSON.stringify(record) + RECORD_END);

/** JSON with capitalised names, as a .NET server writes it by default. */
const textWithCapitals = (message: object) =>
  JSON.stringify(message).replace(/"[a-z](?=\w*":)/g, (start) => start.toUpperCase());

/** The server's end of SignalR's JSON protocol: it pushes messages and takes none. */
export class Hub {
  private readonly sockets = new WebSocketServer({ noServer: true });
  /** Connections that have shaken hands, with the driver's phone. */
  private readonly connections = new Map<WebSocket, string>();
  private readonly pings = setInterval(() => {
    for (const socket of this.connections.keys()) send(socket, { type: recordType.ping });
  }, PING_INTERVAL);
  private waiting: (() => void)[] = [];

  constructor(
    server: Server,
    private readonly phoneOf: (token: string | undefined) => string | undefined,
  ) {
    server.on('upgrade', (request, socket, head) => {
      const phone = this.phoneOfRequest(request);
      if (phone) this.sockets.handleUpgrade(request, socket, head, (opened) => this.greet(opened, phone));
      else socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
    });
  }

  /** What a client asks before it opens its socket. */
  negotiate() {
    return {
      negotiateVersion: 1,
      connectionId: randomUUID(),
      connectionToken: randomUUID(),
      availableTransports: [{ transport: 'WebSockets', transferFormats: ['Text'] }],
    };
  }

  isConnected(phone: string) {
    return [...this.connections.values()].includes(phone);
  }

  /** Resolves as soon as the driver's client is connected. */
  async connected(phone: string) {
    while (!this.isConnected(phone)) await new Promise<void>((resolve) => this.waiting.push(resolve));
  }

  /** Returns how many clients the message went to. A client that is not connected does not get it later. */
  push(phone: string, { method, data = null, code = 0, msg = '' }: HubMessage, { asText = false } = {}) {
    const message = { method, data, code, msg };
    return this.invoke(phone, method, asText ? textWithCapitals(message) : message);
  }

  /** Calls the method that the driver's clients have registered under this name. */
  invoke(phone: string, target: string, argument: unknown) {
    const receivers = this.socketsOf(phone);
    for (const socket of receivers) send(socket, { type: recordType.invocation, target, arguments: [argument] });
    return receivers.length;
  }

  /** Closes the connections of the driver's clients properly, as a server does before a restart. */
  dismiss(phone: string) {
    for (const socket of this.socketsOf(phone)) {
      this.connections.delete(socket);
      send(socket, { type: recordType.close });
      socket.close();
    }
  }

  close() {
    clearInterval(this.pings);
    for (const socket of this.sockets.clients) socket.terminate();
  }

  private socketsOf(phone: string) {
    return [...this.connections.keys()].filter((socket) => this.connections.get(socket) === phone);
  }

  /** Browsers cannot send headers with a WebSocket, so they put the token into its address. */
  private phoneOfRequest({ url = '', headers }: IncomingMessage) {
    const { pathname, searchParams } = new URL(url, 'http://platform');
    if (pathname !== hubPath) return undefined;
    return this.phoneOf(searchParams.get('access_token') ?? bearerToken(headers.authorization));
  }

  private greet(socket: WebSocket, phone: string) {
    socket.once('message', () => {
      send(socket, {});
      this.connections.set(socket, phone);
      for (const resolve of this.waiting.splice(0)) resolve();
    });
    socket.on('close', () => this.connections.delete(socket));
  }
}
