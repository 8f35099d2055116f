/** What the fleet's rows of the My tab and of the settings do. */

import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { AuditState } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';
import { requiringLogin } from '@/stores/certification/openCertification';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import { CarTeamStore } from './CarTeamStore';
import { fleetChange } from './fleetChange';

/** The row of a fleet's leader. The page shows his members' papers, which need the dictionaries of drivers. */
export const clickMyCarTeam = requiringLogin(async () =>
  (await PickerDataStore.getDriverDictionaryData()) ? () => Actions.push('MyCarTeamPage') : undefined,
);

/** The row of any other driver. */
export function handleApplyCarTeam() {
  if (AuthStateStore.isCanSkip()) Actions.push('MyAddCarTeamPage');
}

/** Asks whether the driver wants to apply to lead a fleet. `page` closes once the application is filed. */
export function showAuthModal(page: Pick<BasePage, 'showModal' | 'close'>) {
  if (!AuthStateStore.isAuthed)
    AuthStateStore.sayNotCertified('appDriverHint:toast.set143' /* 需要先完成司机认证，才能申请车队长 */);
  else if (CarTeamStore.isApplyCarTeam) Toast.fail(t('appDriverHint:toast.set140' /* 开了代收的不可以成为车队长 */));
  else if (mayApply(CarTeamStore.carTeamAuditState)) {
    const onSubmit = () => void runnerOf('leadership').run(() => leaderApplication(page.close));
    page.showModal({
      title: t('mine.set_121' /* 申请确认 */),
      content: t('mine.set_124' /* 您正在申请成为车队长 */),
      onSubmit,
    });
  }
}

const mayApply = (state: AuditState) => state !== 'auditing' && state !== 'audited';

const leaderApplication = (close: () => void) =>
  fleetChange({
    send: () => AuthApi.getDriverTeamService().addDriverTeam(),
    isMade: async () => !mayApply((await AuthApi.getDriverTeamService().isExitDriverTeam())?.auditState ?? 'none'),
    done() {
      CarTeamStore.setStatus({ carTeamAuditState: 'auditing' });
      Toast.success(t('appDriverHint:toast.submitExamine' /* 已提交审核 */));
      close();
    },
  });
