import { action, observable } from 'mobx';
import type { ConsignmentDetail } from '../../model/api';
import { BillReview } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { isShowButton } from '../certification/certification';

/** Number of the contract between carrier and driver among those that the operator has switched on. */
const CARRIER_TO_DRIVER = '6';

type Waybill = Pick<ConsignmentDetail, 'billCode' | 'driverId' | 'isCarrierScramble' | 'carrierAssignMode'>;

/** Where the transport contract of the open waybill stands. */
class TaskAgreement {
  /** It has an electronic contract that this driver may read. */
  @observable accessor taskShowAgreement = false;
  /** It has none yet: the driver accepts it when he loads. */
  @observable accessor loadShowAgreement = false;
  private openWaybill: Waybill | undefined;

  getAgrement(waybill: Waybill) {
    if (waybill.isCarrierScramble) return;
    this.openWaybill = waybill;
    inBackground(
      askForContract(waybill),
      action((reply) => {
        if (!reply || waybill !== this.openWaybill) return;
        this.loadShowAgreement = !reply.hasAgreement;
        this.taskShowAgreement = Boolean(reply.hasAgreement) && isShowButton(waybill.driverId);
      }),
    );
  }

  @action clearAgreement() {
    this.openWaybill = undefined;
    this.taskShowAgreement = false;
    this.loadShowAgreement = false;
  }
}

/** Nothing when the waybill needs no contract. */
async function askForContract({ billCode, carrierAssignMode }: Waybill) {
  if (carrierAssignMode === 'subcontract' && !(await isOnForSubcontracts())) return undefined;
  const settings = await BillReview.getSettingService().getLogisticsSetting();
  const contracts = settings?.items?.find(({ key }) => key === 'StartedAgreementItem')?.value;
  if (!billCode || !contracts?.includes(CARRIER_TO_DRIVER)) return undefined;
  return BillReview.getAgreementInfoService().hasAgreement(billCode);
}

async function isOnForSubcontracts() {
  const config = await BillReview.getAgreementService().getAgreementConfigForCarrier2Driver();
  return config?.isFake ? config.helpCenter_Carrier2DriverAgreement_IsEnable : config?.agreementTemplate_IsEnable;
}

export const TaskAgreementStore = new TaskAgreement();

session.register({ reset: () => TaskAgreementStore.clearAgreement() });
