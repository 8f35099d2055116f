import type { HubConnection } from '@microsoft/signalr';
import { appProfile } from '@/utils/appProfile';
import { refuseToken } from './replies';

/** A message that the platform pushes; what `data`, `code` and `msg` mean depends on the method. */
export interface HubMessage {
  method: string;
  data?: unknown;
  code?: number;
  msg?: string;
}

/** Pauses before each try to connect again; the last one repeats. */
const RETRY_PAUSES = [0, 2_000, 10_000, 30_000];
/** A connection that ends sooner counts as a try that has failed. */
const STEADY = 30_000;

/** The library tells the status of a refusal only in its words. */
const isUnauthorized = (error: unknown) => String(error).includes("Status code '401'");

const pauseOf = (tries: number) => RETRY_PAUSES[Math.min(tries, RETRY_PAUSES.length - 1)] ?? 0;

/** The one connection on which the platform pushes messages to the driver. */
class Hub {
  private receiver: (message: HubMessage) => void = () => {};
  private connection: HubConnection | undefined;
  /** Grows with each connect and stop: a slower earlier one gives up. */
  private turn = 0;

  addRootRecvListner(receiver: (message: HubMessage) => void) {
    this.receiver = receiver;
  }

  /** Connects with this token in place of whatever connection there is, and again however the connection ends. */
  async connect(token: string) {
    this.stop();
    const turn = this.turn;
    for (let tries = 1; turn === this.turn; tries++) {
      try {
        const connection = await this.build(token);
        if (turn !== this.turn) return;
        this.connection = connection;
        const closed = new Promise((resolve) => connection.onclose(resolve));
        await connection.start();
        const since = performance.now();
        await closed;
        if (performance.now() - since >= STEADY) tries = 0;
      } catch (error) {
        if (isUnauthorized(error)) return refuseToken(token);
      }
      await new Promise((resolve) => setTimeout(resolve, pauseOf(tries)));
    }
  }

  /** For a page that depends on a push: it does not wait for the next try. */
  ensure(token: string) {
    if (this.connection?.state !== 'Connected') void this.connect(token);
  }

  stop() {
    this.turn++;
    void this.connection?.stop();
    this.connection = undefined;
  }

  private async build(token: string) {
    // Only who is logged in needs the hub, and it is large.
    const { HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
    const connection = new HubConnectionBuilder()
      .withUrl(`${appProfile.appApi}/ws/hubs/app`, { accessTokenFactory: () => token })
      .configureLogging(LogLevel.None)
      .build();
    connection.on('receive', (message: HubMessage) => this.receiver(message));
    return connection;
  }
}

export const HubConnector = new Hub();
