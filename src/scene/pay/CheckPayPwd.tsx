import { action, observableRef } from 'mobx';
import { px2dp, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { PasswordKeypad } from './PasswordKeypad';
import { setPayPwd } from './payPassword';

const steps = {
  wallet: {
    old: { title: 'labels.changePayPwd' /* 修改支付密码 */, prompt: 'labels.oldPayPwd' /* 请输入原支付密码 */ },
    new: { title: 'labels.setPayPwd' /* 设置支付密码 */, prompt: 'pay.che_114_2' /* 设置6位支付密码 */ },
    repeat: {
      title: 'OpenAccountPA.stoo192' /* 确认支付密码 */,
      prompt: 'labels.payPwdAgain' /* 请再次输入支付密码 */,
    },
    verify: { title: 'labels.checkPayPwd' /* 验证支付密码 */, prompt: 'labels.pleaseCheckPayPwd' /* 请验证支付密码 */ },
  },
  fuelCard: {
    old: { title: 'labels.changeFuelPwd' /* 修改油卡密码 */, prompt: 'labels.oldFuelPwd' /* 请输入原油卡密码 */ },
    new: { title: 'labels.setFuelPwd' /* 设置油卡密码 */, prompt: 'labels.newFuelPwd' /* 设置6位油卡密码 */ },
    repeat: {
      title: 'labels.confirmFuelPwd' /* 确认油卡密码 */,
      prompt: 'labels.fuelPwdAgain' /* 请再次输入油卡密码 */,
    },
    verify: { title: 'labels.checkFuelPwd' /* 验证油卡密码 */, prompt: 'labels.enterFuelPwd' /* 请输入油卡密码 */ },
  },
} as const;

const firstSteps = { 1: 'old', 2: 'new', 4: 'verify' } as const;

/** The current step, with what the driver has entered in the earlier ones. */
type Progress =
  { step: 'old' | 'verify' } | { step: 'new'; oldPwd?: string } | { step: 'repeat'; oldPwd?: string; newPwd: string };

/** Asks for a pay password, the wallet's or the oil card's: once to verify it, or step by step for a new one. */
export default class CheckPayPwd extends BasePage<SceneProps<'CheckPayPwd'>> {
  @observableRef private accessor progress: Progress = { step: firstSteps[this.props.pwdType] };

  override renderView() {
    const { title, prompt } = steps[this.props.owner ?? 'wallet'][this.progress.step];
    return (
      <Page titleBar={{ title: t(title) }}>
        <Text style={styles.prompt}>{t(prompt)}</Text>
        <PasswordKeypad onEntered={this.take} />
      </Page>
    );
  }

  private readonly take = async (digits: string) => {
    const { props, progress } = this;
    if (props.pwdType === 4) return props.handPwd(digits);
    if (progress.step === 'new') return this.goTo({ ...progress, step: 'repeat', newPwd: digits });
    if (progress.step !== 'repeat') return this.goTo({ step: 'new', oldPwd: digits });

    const { oldPwd, newPwd } = progress;
    if (digits !== newPwd) {
      Toast.fail(t('appDriverHint:toast.oil56' /* 两次密码输入不一致 */));
      return this.goTo({ step: 'new', oldPwd });
    }
    const isTaken = await (props.handPwd ? props.handPwd(oldPwd ?? '', newPwd) : setPayPwd(oldPwd ?? newPwd, newPwd));
    if (isTaken) this.close(props.screen || 'MainScreen');
    else this.goTo({ step: firstSteps[props.pwdType] });
  };

  @action private goTo(progress: Progress) {
    this.progress = progress;
  }
}

const styles = StyleSheet.create({
  prompt: { ...textStyles.heading, marginTop: px2dp(56), marginBottom: space.xl, textAlign: 'center' },
});
