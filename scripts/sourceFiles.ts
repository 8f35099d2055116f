import { readdirSync } from 'node:fs';
import { join } from 'node:path';

export const project = join(__dirname, '..');

/** The client's own, named from the project on and with "/" on every system. */
export const sourceFiles = ['src', 'packages/orvik-app-basic-module/src'].flatMap((folder) =>
  readdirSync(join(project, folder), { recursive: true, encoding: 'utf8' }).map(
    (file) => `${folder}/${file.replaceAll('\\', '/')}`,
  ),
);
