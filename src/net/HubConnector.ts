import type { HubConnection } from '@microsoft/signalr';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { appProfile } from '@/utils/appProfile';
import { isRecord } from '@/utils/values';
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
/** In ms. A restart of the platform cuts off all drivers at once: this spreads their reconnects. */
const SPREAD = 3_000;
/** In ms. A connection that ends sooner counts as a failed try. */
const STEADY = 30_000;
/**
 * In ms. What the platform pushes while the first connection of a login is being made is lost, too. If that takes less
 * than this, hardly anything can have been pushed.
 */
const QUICK = 1_000;

/** A message of any kind may come under this name. Its content then names the method. */
const ANY_KIND = 'receive';

/** The library gives the status of a refusal only in the error's message. */
const isUnauthorized = (error: unknown) => String(error).includes("Status code '401'");

const smallInitial = (name: string) => name.charAt(0).toLowerCase() + name.slice(1);

const withSmallInitials = (_name: string, value: unknown) =>
  isRecord(value)
    ? Object.fromEntries(Object.entries(value).map(([name, member]) => [smallInitial(name), member]))
    : value;

/** A message is a record or the JSON text of one, and its names may begin with a capital. */
function readMessage(name: string, content: unknown): Partial<HubMessage> {
  try {
    const text = typeof content === 'string' ? content : JSON.stringify(content ?? {});
    const message = JSON.parse(text, withSmallInitials);
    if (isRecord(message)) return message;
  } catch {}
  BugsnagHelper.notify(new Error(`A hub message could not be read: ${name}`));
  return {};
}

/**
 * In ms, at random between half the pause and the whole: otherwise all clients would reconnect at once after an outage.
 */
const pauseOf = (tries: number) =>
  (RETRY_PAUSES[Math.min(tries, RETRY_PAUSES.length - 1)] ?? 0) * (1 - Math.random() / 2);

/** The one connection on which the platform pushes messages to the driver. */
class Hub {
  private receiver: (message: HubMessage) => void = () => {};
  private tellOfGap = (_isFirst: boolean) => {};
  private methods: readonly string[] = [];
  private connection: HubConnection | undefined;
  /** Grows with each connect and stop. An earlier `connect` that is still trying sees that, and gives up. */
  private turn = 0;

  /** A message comes under the name of its method, so the connection has to know them. */
  addRootRecvListner(receiver: (message: HubMessage) => void, methods: readonly string[]) {
    this.receiver = receiver;
    this.methods = methods;
  }

  /**
   * Called after each connect before which pushes may have been lost. `isFirst`: the first one of a login or a start.
   */
  onGap(listener: (isFirst: boolean) => void) {
    this.tellOfGap = listener;
  }

  /** Connects with this token in place of whatever connection there is, and again however the connection ends. */
  async connect(token: string) {
    let isFirst = this.connection === undefined;
    const begun = performance.now();
    this.stop();
    const turn = this.turn;
    for (let tries = 1; turn === this.turn; tries++) {
      let spread = 0;
      try {
        const connection = await this.build(token);
        if (turn !== this.turn) return;
        this.connection = connection;
        const closed = new Promise((resolve) => connection.onclose(resolve));
        await connection.start();
        const since = performance.now();
        if (turn === this.turn && !(isFirst && since - begun < QUICK))
          BugsnagHelper.attempt(() => this.tellOfGap(isFirst));
        await closed;
        spread = Math.random() * SPREAD;
        if (performance.now() - since >= STEADY) tries = 0;
      } catch (error) {
        if (isUnauthorized(error)) return refuseToken(token);
      }
      isFirst = false;
      await new Promise((resolve) => setTimeout(resolve, pauseOf(tries) + spread));
    }
  }

  get isConnected() {
    return this.connection?.state === 'Connected';
  }

  /** For a page that depends on pushes: connects at once instead of waiting for the next retry. */
  ensure(token: string) {
    if (!this.isConnected) void this.connect(token);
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
    connection.on(ANY_KIND, (content: unknown) => this.receiver({ method: '', ...readMessage(ANY_KIND, content) }));
    for (const method of this.methods)
      connection.on(method, (content: unknown) => this.receiver({ ...readMessage(method, content), method }));
    return connection;
  }
}

export const HubConnector = new Hub();
