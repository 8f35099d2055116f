/**
 * The platform deciphers passwords with the client's cipher settings, which are read when their module is loaded. So
 * this module must be imported first. Variables that the environment already has are kept.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseEnv } from 'node:util';

const settings = parseEnv(readFileSync(join(__dirname, '../development.env'), 'utf8'));

for (const [name, value] of Object.entries(settings)) process.env[name] ||= value;
