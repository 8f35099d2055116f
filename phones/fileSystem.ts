/** Stands for `expo-file-system`, on the files of `device.ts`. */
import { files, network, readFile, writtenAt } from './device';

class Entry {
  readonly uri: string;

  constructor(...path: (string | Entry)[]) {
    this.uri = path.map((part) => (typeof part === 'string' ? part : part.uri)).join('/');
  }

  get name() {
    return this.uri.split('/').at(-1);
  }
}

export class File extends Entry {
  static createDownloadTask = (address: string, file: File) => ({
    async downloadAsync() {
      const response = await network.fetch(address);
      if (!response.ok) throw new Error(`The download was answered with ${response.status}.`);
      file.write(new Uint8Array(await response.arrayBuffer()));
    },
  });

  get exists() {
    return files.has(this.uri);
  }

  info = () => ({ modificationTime: writtenAt.get(this.uri) ?? Date.now(), size: files.get(this.uri)?.length });
  write = (content: string | Uint8Array) => files.set(this.uri, new Uint8Array(Buffer.from(content)));
  copy = async (target: File) => void files.set(target.uri, readFile(this.uri));
  move = (target: File) => this.copy(target).then(() => void this.delete());
  text = async () => Buffer.from(readFile(this.uri)).toString();
  bytes = async () => readFile(this.uri);
  base64 = async () => Buffer.from(readFile(this.uri)).toString('base64');
  delete = () => files.delete(this.uri);
}

export class Directory extends Entry {
  get exists() {
    return this.list().length > 0;
  }

  create() {}
  delete() {
    for (const entry of this.list()) entry.delete();
  }

  info = (): { modificationTime?: number } => this.list()[0]?.info() ?? {};

  list(): (File | Directory)[] {
    const within = [...files.keys()].filter((uri) => uri.startsWith(`${this.uri}/`));
    const names = new Set(within.map((uri) => uri.slice(this.uri.length + 1).split('/', 1)[0] ?? ''));
    return [...names].map((name) =>
      files.has(`${this.uri}/${name}`) ? new File(this, name) : new Directory(this, name),
    );
  }
}

export const Paths = { cache: new Directory('file:///cache'), document: new Directory('file:///document') };
