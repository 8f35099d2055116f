import { Modals } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { showPageModal } from './PemoModal';

test("a log-out closes the driver's dialogs without answering them", () => {
  const onCancel = jest.fn();
  showPageModal({ onCancel });
  session.end();
  expect([Modals.open, onCancel.mock.calls]).toEqual([[], []]);
});
