import { act } from 'react';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { CountedTextArea } from '@/components/CountedTextArea';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import DriverRelieveCarTeamApplyPage from './DriverRelieveCarTeamApplyPage';
import SubmitCarTeamApplyPage from './SubmitCarTeamApplyPage';

test.each([
  ['join', <SubmitCarTeamApplyPage key="" item={{ id: 'fleet' }} isEntrustAgreement={false} />],
  ['leave', <DriverRelieveCarTeamApplyPage key="" driverTeamId="fleet" />],
])('who is led on while he applies to %s a fleet does not find the form of what is done again', async (_what, form) => {
  const place = { isVisible: false, close: jest.fn(), allowBackSwipe() {} };
  let page: ReactTestRenderer | undefined;
  await act(async () => {
    page = create(<PagePlaceContext value={place}>{form}</PagePlaceContext>);
  });
  const [reason] = page?.root.findAllByType(CountedTextArea) ?? [];
  reason?.props.onChangeText('搬家');
  const request = page?.root.findAll(({ props }) => props.request)[0]?.props.request();
  await act(async () => request.dealResponse(true));
  expect(place.close).toHaveBeenCalledTimes(1);
});
