import { randomInt } from 'node:crypto';
import { cipherSettings } from '@/utils/appProfile';
import { Decrypt } from '@/utils/TextCipher';
import { invalid, refused } from '../refusal';

export interface SentCode {
  phone: string;
  scope: string;
  code: string;
  /** Milliseconds since 1970. */
  time: number;
}

export interface SmsLimits {
  /** Seconds between two codes for one phone. */
  smsPause: number;
  /** Codes for one phone within 24 hours. */
  smsPerDay: number;
}

const MINUTE = 60_000;
const CODE_LIFE = 5 * MINUTE;
const TOKEN_LIFE = 10 * MINUTE;
const DAY = 24 * 60 * MINUTE;

const sendResult = { sent: { code: 0 }, tooOften: { code: 1 }, dayLimit: { code: 2 } } as const;

/** The codes that a real platform would send by SMS. */
export class SmsCodes {
  readonly sent: SentCode[] = [];
  private readonly usable = new Set<SentCode>();
  private readonly seenTokens = new Set<string>();

  constructor(private readonly limits: SmsLimits) {}

  send(phone: string, scope: string, token: string, marker = cipherSettings.smsMarker) {
    if (!/^1\d{10}$/.test(phone)) throw invalid('MobileNumber', '请输入正确的手机号');
    this.checkToken(phone, token, marker);
    const time = Date.now();
    const earlier = this.sent.filter((item) => item.phone === phone && time - item.time < DAY);
    if (earlier.length >= this.limits.smsPerDay) return sendResult.dayLimit;
    if (earlier.some((item) => time - item.time < this.limits.smsPause * 1000)) return sendResult.tooOften;
    this.issue(phone, scope);
    return sendResult.sent;
  }

  /** Sends a code without checking a token or limits, as a bank does with its own codes. */
  issue(phone: string, scope: string) {
    const code = { phone, scope, code: String(randomInt(100_000, 1_000_000)), time: Date.now() };
    this.sent.push(code);
    this.usable.add(code);
  }

  /** A code is good once, for its purpose, for some minutes. */
  redeem(phone: string, scope: string, code: string) {
    const found = [...this.usable].find(
      (item) =>
        item.phone === phone && item.scope === scope && item.code === code && Date.now() - item.time < CODE_LIFE,
    );
    if (!found) throw refused('验证码错误或已过期');
    this.usable.delete(found);
  }

  /** The token proves that the request comes from a client of this platform: time, marker and phone, enciphered. */
  private checkToken(phone: string, token: string, marker: string) {
    const [time, rest] = decipher(token).split(`&${marker}&`);
    const isFresh = Math.abs(Date.now() - Number(time)) < TOKEN_LIFE;
    if (rest !== phone || !isFresh || this.seenTokens.has(token)) throw refused('验证码请求无效');
    this.seenTokens.add(token);
  }
}

/** Gives the empty text for anything that cannot be deciphered. */
export function decipher(hexText = '') {
  try {
    return Decrypt(hexText);
  } catch {
    return '';
  }
}
