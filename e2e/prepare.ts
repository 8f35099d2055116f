import { provideBrowser } from '../scripts/browser';
import { driversSite, exportClient } from '../scripts/exportClient';
import { writeFilm } from './camera';

/** Runs once before the browser tests. */
export default async function prepare() {
  provideBrowser();
  await exportClient();
  writeFilm();
}

// Run by itself, it also builds the site that is weighed.
if (require.main === module) Promise.all([exportClient(driversSite), prepare()]);
