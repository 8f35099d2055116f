import type { TransportStatusForDriver } from '@/model/api';
import { shell } from '@/platform/shell';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { nowhere } from '@/stores/location/place';
import { type Loading, loadPost } from './nodePosts';

test.each<[TransportStatusForDriver, number]>([
  ['onRoad', 1],
  ['acceptance', 0],
])('a lost loading that is found on a waybill in "%s" starts %d recordings and reports', (status, starts) => {
  const recording = jest.spyOn(shell, 'saveProgressTask').mockImplementation().mockClear();
  const report = jest.spyOn(PlatformLocationReport, 'upload').mockImplementation().mockClear();
  const post = loadPost({ id: 'w', status: 'loadable' }, {} as Loading);
  post.whenRecorded?.({ place: nowhere, waybill: { id: 'w', status, trackKey: 'key' } });
  expect(recording).toHaveBeenCalledTimes(starts);
  expect(report).toHaveBeenCalledTimes(starts);
});
