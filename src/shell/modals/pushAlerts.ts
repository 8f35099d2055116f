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

/** Goes before the others, which are shown after it. */
export function showPushModalFirst(content: string) {
  setQueue([{ content }, ...queue.filter((alert) => alert.content !== content)]);
}

// What a driver is told he may still read once he is logged out, but nothing can be done in his name.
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
