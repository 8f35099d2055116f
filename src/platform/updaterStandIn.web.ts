/** Downloads and checks what is offered, then notes its version and loads the page again in place of installing. */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { appProfile } from '@/utils/appProfile';
import { isSafeSource } from '@/utils/isSafeSource';
import { nativeShell } from './nativeShell';
import type { AppPackage, ScriptBundle, Transfer } from './updater';

const server = appProfile.auto_update_url;
const publicKey = process.env.EXPO_PUBLIC_SCRIPT_PUBLIC_KEY ?? '';

export async function findScript(installed: string): Promise<ScriptBundle | undefined> {
  const latest = await latestScript();
  return latest && latest.label !== installed ? { ...latest, install: installScript } : undefined;
}

export async function installPackage({ downloadUrl, md5Sum, appVersion }: AppPackage, transfer: Transfer) {
  const bytes = await download(downloadUrl, transfer);
  if (bytesToHex(md5(bytes)) !== md5Sum) throw new Error('The package is not the one that was announced.');
  restartWith('standIn.appVersion', appVersion);
}

interface LatestScript extends Omit<ScriptBundle, 'install'> {
  label: string;
  /** Signature of the bundle's bytes: ECDSA with P-256 and SHA-256, in Base64. */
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
  if (transfer.isAwaited()) restartWith('standIn.scriptLabel', latest.label);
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
  nativeShell.restart();
}
