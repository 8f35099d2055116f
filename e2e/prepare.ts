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

// Run as a command, it also builds the site whose size is tested. One build follows the other: both at the same time,
// beside the unit tests, would take too much memory.
if (require.main === module) runCommand(() => prepare().then(() => exportClient(driversSite)));
