import { provideBrowser } from '../scripts/browser';
import { runCommand } from '../scripts/command';
import { driversSite, exportClient } from '../scripts/exportClient';
import { writeFilm } from './camera';

/** Runs once before the browser tests. */
export default async function prepare() {
  provideBrowser();
  await exportClient();
  writeFilm();
}

// Run by itself, it also builds the site that is weighed. Not at once: beside the unit tests that takes too much memory.
if (require.main === module) runCommand(() => prepare().then(() => exportClient(driversSite)));
