import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { watchNavigation } from '@/shell/base/navigation';
import { RequestRunner, sayPasswordNotKnown, tellWithReason } from '@/shell/base/RequestRunner';
import { OilCardStore } from '@/stores/oil/OilCardStore';

const modes = {
  change: {
    pwdType: 1,
    done: 'appDriverHint:toast.modifyPwdSuccess' /* 修改密码成功 */,
    failed: 'appDriverHint:toast.modifyPwdFailed' /* 修改密码失败 */,
  },
  set: {
    pwdType: 2,
    done: 'appDriverHint:toast.setPwdSuccess' /* 设置密码成功 */,
    failed: 'appDriverHint:toast.setPwdFailed' /* 设置密码失败 */,
  },
} as const;

export function setOrUpdateOilCardPassword() {
  const { pwdType, done, failed } = modes[OilCardStore.myOilCard.safeAccount ? 'change' : 'set'];
  const runner = new RequestRunner();

  async function handPwd(oldPwd: string, newPwd: string) {
    const password = hex_md5(newPwd);
    const body = { password, inputAgain: password, oldPassword: hex_md5(oldPwd) };
    let isTaken = false;
    await runner.run(
      () => ({
        loading: t('appDriverHint:toast.loading' /* 加载中··· */),
        requestPromise: () => BillReview.getOilCardService().updatePayPassword(body),
        dealResponse(reply) {
          if (!reply?.isSuccess) return Toast.fail(reply?.message || t(failed));
          isTaken = true;
          notePassword();
          Toast.success(t(done));
        },
        dealNoAnswer() {
          // The result is unknown, and the driver is told so. The old password may no longer work.
          isTaken = true;
          return sayPasswordNotKnown();
        },
      }),
      { dealCatch: (failure) => tellWithReason(failure, t(failed)) },
    );
    if (isTaken) void OilCardStore.load();
    return isTaken;
  }

  Actions.push('CheckPayPwd', { owner: 'fuelCard', pwdType, handPwd, screen: 'OilManager' });
}

/** Notes that the card has a password: the keypad then asks for the old one, even if the card fails to reload. */
export const notePassword = () => OilCardStore.setCard({ ...OilCardStore.myOilCard, safeAccount: true });

/**
 * Checks the card's password, and calls `askBeside` at the same time. `onPassed` gets the answer of `askBeside`, and
 * must close the keypad. It is not called if the driver has left the keypad meanwhile.
 */
export function checkOilCardPassword<Answer>(askBeside: () => Promise<Answer>, onPassed: (answer: Answer) => void) {
  const runner = new RequestRunner();
  const handPwd = (digits: string) => {
    const hasLeft = watchNavigation();
    return runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () =>
        Promise.all([BillReview.getOilCardService().validPayPassword(hex_md5(digits)), askBeside()]),
      isWanted: () => !hasLeft(),
      dealResponse: ([reply, answer]) =>
        reply?.isSuccess
          ? onPassed(answer)
          : Toast.fail(reply?.message || t('appDriverHint:toast.pwdError' /* 密码错误 */)),
    }));
  };
  Actions.push('CheckPayPwd', { owner: 'fuelCard', pwdType: 4, handPwd });
}
