import { Update } from './Update';

test('a forced version that cannot be installed can be put off, also when it is offered again', async () => {
  const update = new Update();
  const offer = { force: true, install: () => Promise.reject(new Error('The phone is full.')) };
  update.propose(offer);
  expect(update.offer?.force).toBe(true);
  await update.install();
  expect(update.offer?.force).toBe(false);
  update.close();
  update.propose(offer);
  expect(update.offer?.force).toBe(false);
});
