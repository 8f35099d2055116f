import { Platform as System } from 'react-native';
import type * as YogaModule from 'yoga-layout/load';
import type { Platform } from '../server';

/** What `environment.js` hands in: the platform, the phones' layout engine, and Node's own network. */
declare const outside: Pick<typeof globalThis, 'fetch' | 'FormData' | 'Blob'> & {
  platform: Platform;
  yoga: typeof YogaModule & YogaModule.Yoga;
};

export const { platform, yoga } = outside;

/** A small phone of each kind, with the height of what the system draws over the client's upper and lower edge. */
export const display =
  System.OS === 'ios'
    ? { width: 375, height: 812, scale: 3, above: 50, below: 34 }
    : { width: 360, height: 800, scale: 3, above: 24, below: 48 };

/** The phone's files by their address. */
export const files = new Map<string, Uint8Array<ArrayBuffer>>();

/** When a file was written; without an entry it is new. */
export const writtenAt = new Map<string, number>();

export const ANSWERS = 'file:///cache/http-cache';

/** Android caches the response to each GET that does not forbid it, readable for whoever has the phone. */
function keepAnswer(url: string, { method = 'GET', headers }: RequestInit) {
  const isForbidden = new Headers(headers).get('Cache-Control')?.includes('no-store');
  if (method === 'GET' && !isForbidden) files.set(`${ANSWERS}/${url}`, new Uint8Array());
}

/** A number of rounds and not a time: after them the client has drawn a response, however busy the machine is. */
const ROUNDS_TO_DRAW = 5;

/** Each response waits until the one before it is drawn, so that the client draws equally often in each run. */
let turn: Promise<unknown> = Promise.resolve();

async function drawn(...answers: Promise<unknown>[]) {
  await Promise.allSettled(answers);
  for (let round = 0; round < ROUNDS_TO_DRAW; round++) await new Promise((resolve) => setTimeout(resolve, 1));
}

export const network = {
  underWay: 0,
  /** The requests as the client sent them: on a busy machine they may reach the platform in another order. */
  asked: [] as string[],
  /** No request ends any more. */
  isCut: false,
  /** What was sent to others than the platform. It goes nowhere, and is answered with an empty record. */
  foreign: [] as { url: string; body: string }[],

  /** Resolves only when the body has arrived, too, so that `underWay` tells whether anything is still to come. */
  async fetch(url: string, options?: RequestInit) {
    if (!url.startsWith(platform.url)) {
      network.foreign.push({ url, body: String(options?.body ?? '') });
      return new Response('{}');
    }
    if (options) keepAnswer(url, options);
    network.underWay++;
    network.asked.push(url);
    const before = turn;
    const answer = outside.fetch(url, options).then(async (response) => {
      const copy = response.clone();
      await copy.arrayBuffer();
      // The response holds its copy: Node before 20.19.6 and 22.21 empties a response whose copy is garbage-collected.
      return Object.assign(response, { copy });
    });
    turn = drawn(before, answer);
    try {
      await before;
      return await answer;
    } finally {
      network.underWay--;
      if (network.isCut) await new Promise(() => {});
    }
  },
};

type FormPart = { fieldName: string } & ({ string: string } | { uri: string; name: string; type: string });

/** As much of `XMLHttpRequest` as an upload needs. A form names a file by its address, as on a phone. */
export class UploadRequest {
  readonly upload: { onprogress?(event: { loaded: number; total: number }): void } = {};
  onload?: () => void;
  onerror?: () => void;
  status = 0;
  responseText = '';
  private request = { method: '', url: '' };
  private readonly headers: Record<string, string> = {};

  open(method: string, url: string) {
    this.request = { method, url };
  }

  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }

  abort() {}

  async send(form: { getParts(): FormPart[] }) {
    const body = new outside.FormData();
    for (const part of form.getParts()) {
      if ('string' in part) body.append(part.fieldName, part.string);
      else body.append(part.fieldName, new outside.Blob([readFile(part.uri)], { type: part.type }), part.name);
    }
    const { method, url } = this.request;
    const response = await network.fetch(url, { method, headers: this.headers, body }).catch(() => undefined);
    if (!response) return this.onerror?.();
    this.upload.onprogress?.({ loaded: 1, total: 1 });
    this.status = response.status;
    this.responseText = await response.text();
    this.onload?.();
  }
}

export function readFile(uri: string) {
  const bytes = files.get(uri);
  if (!bytes) throw new Error(`The phone has no file ${uri}.`);
  return bytes;
}
