import { action } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import type { DriverAuthRecord } from '../../model/api';
import { AgreementStore } from '../../shell/settings/AgreementStore';
import { DriverAuthStore } from '../../stores/certification/certification';
import { ThreeRetry } from '../../stores/location/ThreeRetry';
import { ReminderStore } from '../../stores/notices/ReminderStore';
import { OilCardStore } from '../../stores/oil/OilCardStore';
import { Opener, Sample } from '../Sample';

const changeRecord = action((changes: Partial<DriverAuthRecord>) => {
  DriverAuthStore.record = { ...DriverAuthStore.record, ...changes } as DriverAuthRecord;
});

/** Re-signing and updates come from the platform's own page. */
const openers = {
  privacy: () => AgreementStore.setAgreementShowStatus(true),
  'oil card': () => OilCardStore.setCard({ isUnfinished: true }),
  'sent back': () => changeRecord({ auditState: 'auditRepulse', cardTips: '驾驶证、从业资格证' }),
  'vehicles disabled': action(() => {
    ReminderStore.carDisableList = [
      { platenumber: '鲁A8K356', disableReason: '道路运输证已注销', isStart: false },
      { platenumber: '鲁A7152V', disableReason: '年检过期', isStart: false },
    ];
    ReminderStore.isCarDisable = true;
  }),
  'expired papers': action(() => {
    ReminderStore.expireTips = '您的驾驶证已过期，请及时更新';
  }),
  'not certified': () => changeRecord({ auditState: 'none', timestamp: '1' }),
  refused: () => changeRecord({ auditState: 'auditReject', refuseInfo: '驾驶证照片不清晰' }),
};

async function showPosition() {
  Toast.plain(JSON.stringify(await ThreeRetry.notPrecisePositioning()));
}

export default function Notices() {
  return (
    <>
      <Sample title="Notices">
        {Object.entries(openers).map(([title, open]) => (
          <Opener key={title} title={title} onPress={open} />
        ))}
      </Sample>
      <Sample title="Behind the consent">
        <Opener title="position" onPress={showPosition} />
      </Sample>
    </>
  );
}
