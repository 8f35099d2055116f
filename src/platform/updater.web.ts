/**
 * A browser gets the newest client whenever it loads the page. In a build with `is_update` this stand-in goes a
 * phone's way all the same: it downloads and checks what is offered, then notes the version and loads the page
 * again in place of installing. An iPhone's browser stands for an iPhone.
 */
import { appProfile, buildSwitches } from '@/utils/appProfile';
import { isSafeSource } from '@/utils/isSafeSource';
import { shell } from './shell';
import type { ScriptBundle, Transfer, Updater } from './updater';

const server = appProfile.auto_update_url;
const publicKey = process.env.EXPO_PUBLIC_SCRIPT_PUBLIC_KEY ?? '';

const installed = { app: 'standIn.appVersion', script: 'standIn.scriptLabel' };

function appSource(): Updater['appSource'] {
  if (!buildSwitches.is_update) return { kind: 'none' };
  if (navigator.userAgent.includes('iPhone')) return { kind: 'store', lookupUrl: server, bundleId: 'com.orvik.driver' };
  return { kind: 'updateServer' };
}

/** A browser may deny its storage. */
function noted(key: string) {
  try {
    return localStorage.getItem(key) ?? '';
  } catch {
    return '';
  }
}

export const updater: Updater = {
  appSource: appSource(),
  appVersion: noted(installed.app) || appProfile.currentVersion,
  scriptLabel: noted(installed.script),

  async findScript() {
    const latest = await latestScript();
    return latest && latest.label !== updater.scriptLabel ? { ...latest, install: installScript } : undefined;
  },

  async installPackage({ downloadUrl, md5Sum, appVersion }, transfer) {
    const bytes = await download(downloadUrl, transfer);
    const [{ md5 }, { bytesToHex }] = await Promise.all([
      import('@noble/hashes/legacy.js'),
      import('@noble/hashes/utils.js'),
    ]);
    if (bytesToHex(md5(bytes)) !== md5Sum) throw new Error('The package is not the one that was announced.');
    restartWith(installed.app, appVersion);
  },
};

interface LatestScript extends Omit<ScriptBundle, 'install'> {
  label: string;
  /** Of the bundle's bytes: ECDSA with P-256 and SHA-256, in Base64. */
  signature?: string;
}

async function latestScript(signal?: AbortSignal): Promise<LatestScript | null> {
  const url = `${server}/api/Script/Latest`;
  return isSafeSource(url) ? (await fetch(url, { signal })).json() : null;
}

async function installScript(transfer: Transfer) {
  const latest = await latestScript(transfer.signal);
  if (!latest) throw new Error('The bundle is offered no longer.');
  const bytes = await download(`${server}/api/Script/Download`, transfer);
  if (!(await isSigned(bytes, latest.signature))) throw new Error('The bundle is unsigned or altered.');
  restartWith(installed.script, latest.label);
}

async function isSigned(bytes: BufferSource, signature = '') {
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const key = await crypto.subtle.importKey('raw', fromBase64(publicKey), algorithm, false, ['verify']);
  return crypto.subtle.verify(algorithm, key, fromBase64(signature), bytes);
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

async function download(url: string, { onProgress, signal }: Transfer) {
  const { ok, status, body, headers } = await fetch(url, { signal });
  if (!ok || !body) throw new Error(`The download was answered with ${status}.`);
  const total = Number(headers.get('Content-Length'));
  let received = 0;
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, stream) {
      received += chunk.length;
      onProgress(total ? received / total : 0);
      stream.enqueue(chunk);
    },
  });
  return new Uint8Array(await new Response(body.pipeThrough(counter)).arrayBuffer());
}

function restartWith(key: string, version: string) {
  localStorage.setItem(key, version);
  shell.restart();
}
