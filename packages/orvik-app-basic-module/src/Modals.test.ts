import { type ModalOptions, ModalOwner, Modals } from './Modals';

const modal = (label: string, options?: Partial<ModalOptions>) => ({ label, content: () => null, ...options });
const shown = () => Modals.open.map(({ label }) => label);

afterEach(() => {
  for (const open of Modals.open) open.close();
});

test('a handle closes its own modal, once, and its action finds it closed', () => {
  const events: unknown[] = [];
  const first = Modals.show(modal('first', { onClose: () => events.push('closed') }));
  Modals.show(modal('second'));
  first.close(() => events.push(shown()));
  first.close(() => events.push('again'));
  expect(events).toEqual(['closed', ['second']]);
});

test('a notice of the whole app stays on top, and stays when the others are closed', () => {
  Modals.show(modal('notice', { isAppWide: true }));
  Modals.show(modal('dialog'));
  expect(shown()).toEqual(['dialog', 'notice']);
  Modals.closeAll();
  expect(shown()).toEqual(['notice']);
});

test('an owner has one modal at a time, and none once it has gone', () => {
  const owner = new ModalOwner();
  const unmount = owner.mount();
  Modals.show(modal('foreign'));
  owner.show(modal('first'));
  owner.show(modal('second'));
  expect(shown()).toEqual(['foreign', 'second']);
  unmount();
  owner.show(modal('late'));
  expect(shown()).toEqual(['foreign']);
});
