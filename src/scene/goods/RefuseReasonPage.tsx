import { space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { CountedTextArea } from '@/components/CountedTextArea';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { refuseOffer } from '@/stores/grab/offers';

/** The driver turns down a waybill that was assigned to him. He need not say why. */
export default class RefuseReasonPage extends BasePage<SceneProps<'RefuseReasonPage'>> {
  private reason = '';

  override renderView() {
    const runner = runnerOf(this.props.ConsignmentId);
    const button = <SubmitButton text={t('receipt.ref_97' /* 提交 */)} runner={runner} request={this.refuse} />;
    return (
      <Page titleBar={{ title: t('receipt.ref_69' /* 拒绝理由 */) }} isLocked={runner.isRunning} bottom={button}>
        <View style={styles.reason}>
          <CountedTextArea
            placeholder={t('receipt.ref_79' /* 请输入拒绝理由 */)}
            maxLength={150}
            height={200}
            onChangeText={this.keep}
          />
        </View>
      </Page>
    );
  }

  private readonly keep = (reason: string) => {
    this.reason = reason;
  };

  private readonly refuse = () => {
    const { ConsignmentId, update } = this.props;
    return refuseOffer(ConsignmentId, this.reason, () => {
      update?.();
      this.close();
    });
  };
}

const styles = StyleSheet.create({ reason: { margin: space.l } });
