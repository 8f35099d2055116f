import { observer } from 'mobx-react-lite';
import { Toast } from 'orvik-app-basic-module';
import { useState } from 'react';
import { Switch } from '@/components/CommonRow/fields/Switch';
import { CountedTextArea } from '@/components/CountedTextArea';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { finishOrFail, RequestRunner } from '@/shell/base/RequestRunner';
import { usePemoModal } from '@/shell/modals/PemoModal';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';
import type { VehicleForm } from './form/VehicleForm';

const LONGEST_REASON = 200;

/** Takes a certified vehicle out of service, for a reason, and back into it. */
export const DisableSwitch = observer(({ form }: { form: VehicleForm }) => {
  const { showModal, hideModal } = usePemoModal();
  const [runner] = useState(() => new RequestRunner());

  function updateCarStatus(isStart: boolean, disableReason = '') {
    const carId = form.record?.id;
    if (!carId) return Toast.fail(t('labels.reloadVehicle' /* 车辆信息不完整，请返回后重新打开 */));
    const dealResponse = () => {
      form.setStatus(isStart, disableReason);
      hideModal();
      void (form.isHead ? CarAuthStore : HandCarAuthStore).load();
    };
    void runner.run(() => ({
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => AuthApi.getCarService().updateCarStatus({ carId, isStart, disableReason }),
      dealResponse,
      // After a lost answer the record is read: a disabled vehicle can take no goods, and must not look enabled.
      async dealNoAnswer() {
        const record = await AuthApi.getCarService().getCarDetail(carId);
        finishOrFail(record?.isStart === isStart, dealResponse);
      },
    }));
  }

  function askForReason() {
    let reason = '';
    const onChangeText = (text: string) => {
      reason = text.trim();
    };
    showModal({
      title: t('mine.add_74' /* 禁用原因 */),
      height: 245,
      btnAutoHide: false,
      content: (
        <CountedTextArea
          maxLength={LONGEST_REASON}
          placeholder={t('mine.add_77' /* 请输入禁用原因 */)}
          onChangeText={onChangeText}
        />
      ),
      onCancel: hideModal,
      onSubmit: () =>
        reason ? updateCarStatus(false, reason) : Toast.fail(t('appDriverHint:toast.mycar91' /* 请输入禁用原因 */)),
    });
  }

  return (
    <Switch
      label={t('carAuth.disableCarLable' /* 是否禁用车辆 */)}
      value={form.isDisabled}
      onValueChange={(isToDisable) => (isToDisable ? askForReason() : updateCarStatus(true))}
    />
  );
});
