import { action, observable } from 'mobx';
import { ApiTokenService, BugsnagHelper, Failure } from 'orvik-app-basic-module';
import type { UserInfo } from '@/model/api';

interface SessionMember {
  /** Loads what needs only the token: after a login and at a start with one. */
  open?: () => void;
  /** Loads what belongs to a driver, once his user record is there as well, however late that is. */
  load?: (user: UserInfo) => void;
  /** Loads what the operator may change; also called when the platform says that it did. */
  configure?: () => void;
  /** Forgets all that belongs to a driver, whose token is gone by now. */
  reset?: (token: string) => void;
  /** Also forgets what a driver keeps when only his token has run out. */
  leave?: () => void;
}

/**
 * The time for which one driver is logged in. Each store registers what it loads and forgets, so that nothing is left
 * behind, and the code of login and log-out need not know the stores.
 */
class Session {
  private readonly members: SessionMember[] = [];
  /** Grows with each login and log-out, so that answers of an earlier session are told apart. */
  current = 0;

  /** What has been done for this session, for the members that come later. */
  private done: { user?: UserInfo; isConfigured?: boolean } = {};

  /** A driver is logged in, and his login is complete. His user record may be yet to come. */
  @observable accessor isOpen = false;

  get isLoaded() {
    return this.done.user !== undefined;
  }

  /** Nobody has logged in or out in this run. */
  get isFromStart() {
    return this.current === 0;
  }

  /** A store that comes with a later screen catches up, once the rest of its module has run. */
  register(member: SessionMember) {
    this.members.push(member);
    const { current, isOpen } = this;
    const { user, isConfigured } = this.done;
    void Promise.resolve().then(() => {
      if (current !== this.current) return;
      if (isOpen) member.open?.();
      if (isConfigured) member.configure?.();
      if (user) member.load?.(user);
    });
  }

  /** A new token begins a session. If the client is closed before the login is complete, it next starts logged out. */
  begin(token: string) {
    // A stored login may have been restored below the login screen.
    if (this.isOpen) this.end();
    this.advance();
    ApiTokenService.holdToken(token);
  }

  /** The login is complete, and holds for later runs. */
  keep() {
    ApiTokenService.setToken(ApiTokenService.getToken());
  }

  /** Nobody is logged in any more: the token and all that belonged to the driver are gone. */
  end(token = ApiTokenService.getToken()) {
    this.advance();
    ApiTokenService.removeToken().catch(() => {});
    this.tellMembers((member) => member.reset?.(token));
  }

  /** The driver himself wants to be gone from this phone. */
  leave() {
    this.end();
    this.forgetFormer();
  }

  /** Another driver has logged in: forgets what was kept for the former one. */
  forgetFormer() {
    this.tellMembers((member) => member.leave?.());
  }

  open() {
    this.setOpen(true);
    this.tellMembers((member) => member.open?.());
  }

  /** Passes the user record to all stores, but only the first record of a session. */
  load(user: UserInfo) {
    if (!this.isOpen || this.isLoaded) return;
    this.done.user = user;
    this.tellMembers((member) => member.load?.(user));
  }

  configure() {
    this.done.isConfigured = true;
    this.tellMembers((member) => member.configure?.());
  }

  /**
   * Gives the request's result, or fails as `dropped` if its session has ended meanwhile. Requests to the platform do
   * so by themselves. This is for all others: storage, kits, timers, loaders, the position for a list, and a request
   * whose failures are caught on the way.
   */
  async during<T>(request: Promise<T>): Promise<T> {
    const before = this.current;
    const settled = await Promise.allSettled([request]);
    if (before !== this.current) throw new Failure('dropped');
    const [end] = settled;
    if (end.status === 'rejected') throw end.reason;
    return end.value;
  }

  /** Waits so many milliseconds, and fails like `during`. */
  wait(time: number) {
    return this.during(new Promise((resolve) => setTimeout(resolve, time)));
  }

  private tellMembers(tell: (member: SessionMember) => void) {
    for (const member of this.members) BugsnagHelper.attempt(() => tell(member));
  }

  private advance() {
    this.current++;
    this.done = {};
    this.setOpen(false);
  }

  @action private setOpen(isOpen: boolean) {
    this.isOpen = isOpen;
  }
}

export const session = new Session();
