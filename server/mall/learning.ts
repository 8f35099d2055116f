import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Context } from 'hono';
import { FileServiceProxy, LearnCenterServiceServiceProxy } from '@/net/proxies/files';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { found, invalid, notLoggedIn } from '../refusal';
import type { PlatformState } from '../state';
import { VIDEO_FILE } from './records';

export const learningAnswers = [
  answer(LearnCenterServiceServiceProxy)({
    getLearnRecordByDriver: ({ state, driver }) => learnRecordsOf(state, driver),
    driverLearnRecord: {
      needs: { id: given, duration: given },
      reply: ({ state, driver, body: { id, duration } }) => {
        found(learnRecordsOf(state, driver).find((record) => record.id === id));
        if (!Number.isInteger(duration) || duration < 0) throw invalid('Duration', '学习时长不正确');
        state.mall.watched.set(id, duration);
      },
    },
  }),
  answer(FileServiceProxy)({
    getFileInfo: {
      needs: { Id: given, Mode: 'view', PicViewType: 'view', token: given, IsStatic: false },
      reply: ({ token, query }) => {
        if (query.token !== token) throw notLoggedIn();
        // Any other file is taken to lie with a cloud's service.
        return { fileChannel: query.Id === VIDEO_FILE ? 'local' : 'ali' };
      },
    },
  }),
];

const learnRecordsOf = ({ mall }: PlatformState, { phone }: Driver) =>
  mall.courses.map((course) => {
    const id = `${course.id}-${phone}`;
    return { ...course, id, duration: mall.watched.get(id) };
  });

/** A video of forty seconds that shows its time. A player can only jump in a file that the server sends by ranges. */
export function sendVideo(c: Context) {
  if (c.req.query('Id') !== VIDEO_FILE) return c.notFound();
  const bytes = new Uint8Array(readFileSync(join(__dirname, 'course.mp4')));
  const headers = { 'Content-Type': 'video/mp4', 'Accept-Ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(c.req.header('Range') ?? '') ?? [];
  if (!from && !to) return c.body(bytes, 200, headers);
  const size = bytes.length;
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (first > last) return c.body(null, 416, { 'Content-Range': `bytes */${size}` });
  return c.body(bytes.slice(first, last + 1), 206, { ...headers, 'Content-Range': `bytes ${first}-${last}/${size}` });
}
