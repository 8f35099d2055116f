import { provideBrowser } from '../scripts/browser';
import { exportClient } from '../scripts/exportClient';
import { writeFilm } from './camera';

/** Runs once before the browser tests. */
export default async function prepare() {
  provideBrowser();
  await exportClient();
  writeFilm();
}
