import { Failure } from 'orvik-app-basic-module';
import type { RequestRunner } from '@/shell/base/RequestRunner';
import { diceOf, pass } from './chance';

/** What the driver can press on a page at the moment, by the names of the buttons. */
export type Buttons = Record<string, (() => unknown) | undefined>;

type Page = () => Buttons;

/** For unit tests in which a driver presses random buttons of his pages, on a network that loses many requests. */
export class Afternoon {
  readonly dice;
  readonly oneOf;
  readonly story: string[] = [];
  readonly faults: string[] = [];
  isLineBad = true;
  private pages: Page[] = [];
  /** Counts the messages and steps that he sees. */
  private signs = 0;

  constructor(
    seed: number,
    private readonly runner: RequestRunner,
    private readonly home: Page,
  ) {
    ({ dice: this.dice, oneOf: this.oneOf } = diceOf(seed));
  }

  blame(fault: string) {
    this.faults.push(`${fault}: ${this.story.join(', ')}`);
  }

  see(sign: string) {
    this.story.push(sign);
    this.signs++;
  }

  /** Gives the platform's response, unless the request or the response gets lost on the way. */
  async ask<Reply>(reply: () => Reply | Failure) {
    const fate = this.isLineBad ? this.oneOf('answered', 'answered', 'late', 'lost', 'answer lost') : 'answered';
    this.story.push(fate);
    const result = fate === 'lost' ? undefined : reply();
    if (fate === 'late') await new Promise((arrive) => setTimeout(arrive, this.dice(9) * 1000));
    if (fate === 'lost' || fate === 'answer lost') throw new Failure('unanswered');
    if (result instanceof Failure) throw result;
    return result as never;
  }

  /** Opens a page, and returns the members that the client's code uses of a page. */
  open(name: string, buttons: Page) {
    this.see(name);
    this.pages.push(buttons);
    const isOpen = () => this.pages.includes(buttons);
    const close = () => {
      this.pages = this.pages.filter((page) => page !== buttons);
      this.see('its page closes');
    };
    const showModal = (question: object) => (question as Buttons).onSubmit?.();
    return { isOpen, isVisible: true, close, updateData: close, showModal };
  }

  goHome() {
    this.pages = [];
    this.see('home');
  }

  async press(name: string | undefined) {
    const act = this.shown[name ?? ''];
    if (!act) return;
    this.story.push(`PRESSES ${name}`);
    const before = this.signs;
    void act();
    do await pass(2);
    while (this.runner.isRunning);
    if (this.signs === before) this.blame('nothing happens');
  }

  /** 20 times the driver presses a button or goes back. At the end the network is good, and he is on his home page. */
  async live(interfere: () => void) {
    for (let step = 0; step < 20; step++) {
      if (!this.dice(16)) setTimeout(interfere, this.dice(9) * 1000);
      if (!this.dice(8)) setTimeout(() => this.goBack(), this.dice(9) * 1000);
      const names = Object.keys(this.shown);
      if (names.length > 0 && this.dice(6)) await this.press(names[this.dice(names.length)]);
      else this.goBack();
    }
    await pass(10);
    this.isLineBad = false;
    this.goHome();
  }

  /** The driver tries twice. By then the request must have gone out, or a message says that it is done already. */
  async insist(wish: string, success: string, isAllowed: () => unknown) {
    const start = this.story.push(`WANTS to ${wish}`);
    const isStuck = () =>
      isAllowed() && !this.story.slice(start).some((sign) => sign.startsWith('sends') || sign === success);
    for (const name of [wish, 'submit', wish, 'submit']) if (isStuck()) await this.press(name);
    if (isStuck()) this.blame('it does not go out');
  }

  private get shown() {
    return (this.pages.at(-1) ?? this.home)();
  }

  private goBack() {
    if (this.pages.pop()) this.see('he goes back');
  }
}
