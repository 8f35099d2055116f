import { ModalOwner } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { ModalEnum, pemoModal } from './PemoModal';

interface PushAlert {
  content: string;
  onSubmit?: () => void;
}

const modal = new ModalOwner();
/** The first is the one that is shown. */
let queue: readonly PushAlert[] = [];

/** An alert for what the platform pushes. Only its button closes it, and it waits for those that came before. */
export function showPushModal(content: string, onSubmit?: () => void) {
  if (!queue.some((alert) => alert.content === content)) setQueue([...queue, { content, onSubmit }]);
}

/** Shows this alert before all others; those follow it. */
export function showPushModalFirst(content: string) {
  setQueue([{ content }, ...queue.filter((alert) => alert.content !== content)]);
}

// After a log-out the alerts that only tell the driver something stay. Those with an action go, since it needs a login.
session.register({ reset: () => setQueue(queue.filter(({ onSubmit }) => !onSubmit)) });

function setQueue(next: readonly PushAlert[]) {
  const [shown] = queue;
  const [first] = next;
  queue = next;
  if (first === shown) return;
  if (!first) return modal.hide();
  const onSubmit = () => {
    setQueue(queue.slice(1));
    first.onSubmit?.();
  };
  const { content } = first;
  const alert = { type: ModalEnum.Alert, content, onSubmit, backdropPressToClose: false, blankBackPress: false };
  modal.show({ ...pemoModal(alert), isAppWide: true });
}
