import { Toast } from 'orvik-app-basic-module';
import { CertificationPage } from '@/components/certification/CertificationPage';
import { DriverForm } from '@/components/driverPapers/DriverForm';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/DriverAuthFormConfig.json';
import { Actions } from '@/shell/base/Actions';
import { watchNavigation } from '@/shell/base/navigation';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { LoginStore } from '@/stores/account/LoginStore';
import { DriverAuthStore } from '@/stores/certification/certification';
import { resumed } from '@/stores/certification/interruptedForms';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import { authAutoBindBank } from '@/stores/wallet/steps';
import { confirmHolder } from './confirmHolder';

/** Where a driver hands in, corrects and renews his own papers. */
export default class DriverCertification extends CertificationPage {
  protected readonly form = resumed(new DriverForm({ summary: DriverAuthStore }));
  protected readonly config = config;
  /** The driver has been warned once that the name on his licence differs from the one in the form. */
  private isWarned = false;

  override fetchData() {
    void PickerDataStore.getDriverDictionaryData();
  }

  protected override isCanRequest(next: () => void) {
    const { form } = this;
    const { lacksInsurance, isDocumentNameConsistent } = form;
    if (lacksInsurance) Toast.fail(t('appDriverHint:toast.authenticaInfo87' /* 请上传附件 */));
    else if (!isDocumentNameConsistent) this.warnOfOtherName(next);
    else
      confirmHolder(
        {
          page: this,
          form,
          question: 'mine.dri_78' /* 请核查司机姓名【{{name}}】身份证号【{{… */,
          cancelText: 'mine.dri_79' /* 修改 */,
        },
        next,
      );
  }

  protected override async onSubmitted() {
    const { isVisible } = this;
    // A face check may have led to this form. Its page, still open below, would only ask for the check again.
    Actions.closeAll('FaceWebview', () => true);
    this.close();
    const hasGoneOn = watchNavigation();
    if ((await LoginStore.getUserInfo({ isForceReq: true })) && isVisible && !hasGoneOn()) authAutoBindBank();
  }

  /** The first warning only lets the driver look again. At the second one he may also submit the form as it is. */
  private warnOfOtherName(next: () => void) {
    const warning = {
      title: t('mine.dri_88' /* 提示 */),
      content: t('mine.dri_89' /* 当前司机姓名与证照姓名不一致，请核对后提交 */),
    };
    if (!this.isWarned) {
      return this.showModal({
        ...warning,
        type: ModalEnum.Alert,
        onSubmit: () => {
          this.isWarned = true;
        },
      });
    }
    this.isWarned = false;
    this.showModal({
      ...warning,
      submitText: t('mine.dri_99' /* 继续 */),
      cancelText: t('mine.dri_100' /* 退出 */),
      backdropPressToClose: false,
      blankBackPress: false,
      onSubmit: next,
      // "Quit" asks first, as always when the form is left: the driver may only want to look again.
      onCancel: this.onBack,
    });
  }
}
