import { action, observable } from 'mobx';
import type { ConsignmentDetail, HasAgreementResult } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { RecordLoader } from '@/shell/base/background';
import { isShowButton } from '@/stores/certification/certification';

/** Number of the contract between carrier and driver among those that the operator has switched on. */
const CARRIER_TO_DRIVER = '6';

type Waybill = Pick<ConsignmentDetail, 'billCode' | 'driverId' | 'isCarrierScramble' | 'carrierAssignMode'>;

/** Whether one waybill needs a transport contract, and has one. */
export class TaskAgreement {
  /** Missing while it is not known. */
  @observable private accessor contract: 'made' | 'due' | 'not needed' | undefined;
  private waybill: Waybill = {};
  private question: Promise<unknown> | undefined;
  private readonly loader: RecordLoader<HasAgreementResult | undefined>;

  constructor(triesAgain: () => boolean) {
    const apply = action((reply?: HasAgreementResult) => {
      if (!reply) this.contract = 'not needed';
      else this.contract = reply.hasAgreement ? 'made' : 'due';
    });
    this.loader = new RecordLoader(() => askForContract(this.waybill), apply, { triesAgain });
  }

  /** The waybill has an electronic contract that this driver may read. */
  get taskShowAgreement() {
    return this.contract === 'made' && isShowButton(this.waybill.driverId);
  }

  /** The waybill has no contract yet: the driver accepts it when he loads. */
  get loadShowAgreement() {
    return this.contract === 'due';
  }

  getAgrement(waybill: Waybill) {
    this.waybill = waybill;
    this.question = this.loader.load();
  }

  /** Waits for the answer, and asks again if there is none. If that fails as well, the driver has been told why. */
  async ensureKnown() {
    if (!this.contract) await this.question;
    return Boolean(this.contract) || this.loader.load();
  }
}

/** Nothing when the waybill needs no contract. */
async function askForContract({ billCode, carrierAssignMode, isCarrierScramble }: Waybill) {
  if (isCarrierScramble) return undefined;
  if (!billCode || !(await contractsInUse()).includes(CARRIER_TO_DRIVER)) return undefined;
  if (carrierAssignMode === 'subcontract' && !(await isOnForSubcontracts())) return undefined;
  return BillReview.getAgreementInfoService().hasAgreement(billCode);
}

const contractsInUse = () =>
  orAsBefore(StorageKeys.CONTRACTS, async () => {
    const settings = await BillReview.getSettingService().getLogisticsSetting();
    return settings?.items && (settings.items.find(({ key }) => key === 'StartedAgreementItem')?.value || 'none');
  });

export async function isOnForSubcontracts() {
  const rule = await orAsBefore(StorageKeys.SUBCONTRACTS, async () => {
    const config = await BillReview.getAgreementService().getAgreementConfigForCarrier2Driver();
    const isOn = config?.isFake
      ? config.helpCenter_Carrier2DriverAgreement_IsEnable
      : config?.agreementTemplate_IsEnable;
    return config && (isOn ? 'on' : 'off');
  });
  return rule === 'on';
}

/**
 * If the request fails, the last answer counts: an outage must not stop drivers whose waybills need no contract. An
 * empty answer is not stored.
 */
async function orAsBefore(key: string, ask: () => Promise<string | null | undefined>) {
  try {
    const answer = await ask();
    if (answer) void StorageUtil.saveStringData(key, answer);
    return answer ?? '';
  } catch (reason) {
    const last = await StorageUtil.getStringData(key);
    if (!last) throw reason;
    return last;
  }
}
