import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { ContractSteps } from './ContractSteps';
import { TickStatus } from './documentTick';

test.each([
  ['opens for a driver who waits for it', 'waybill', 1],
  ['does not open over the goods of a link', 'goods', 0],
])('a contract that comes late %s', async (_what, scene, openings) => {
  const place = jest.spyOn(Actions, 'currentId', 'get').mockReturnValue('waybill');
  const push = jest.spyOn(Actions, 'push').mockReset();
  jest.spyOn(BillReview.getAgreementService(), 'previewAgreementBySysCode').mockImplementation(async () => {
    place.mockReturnValue(scene);
    return { isFake: true } as never;
  });
  const steps = new ContractSteps(() => ({ status: TickStatus.untouched, onChange() {} }));
  steps.mount();
  steps.read();
  await new Promise((resolve) => setTimeout(resolve));
  expect(push).toHaveBeenCalledTimes(openings);
});
