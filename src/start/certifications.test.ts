import { autorun, reaction, runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { DriverForm } from '@/components/driverPapers/DriverForm';
import type { AuditState } from '@/model/api';
import { AuthApi } from '@/net/services';
import { ShipownerForm } from '@/scene/auth/ShipownerForm';
import { VesselForm } from '@/scene/auth/VesselForm';
import { fleetVehicle, ownVehicle } from '@/scene/vehicle/form/kinds';
import { VehicleForm } from '@/scene/vehicle/form/VehicleForm';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { PageFiles } from '@/shell/files/PageFiles';
import { settings } from '@/shell/settings/settings';
import type { CertificationForm, FormInput, HeldRecord } from '@/stores/certification/CertificationForm';
import { DriverAuthStore, ShipownerAuthStore, VesselAuthStore } from '@/stores/certification/certification';
import { type InterruptedForm, keepIfInterrupted, resumed } from '@/stores/certification/interruptedForms';
import { CarAuthStore } from '@/stores/certification/vehicles';
import { diceOf, pass } from '../../scripts/chance';

type OpenForm = InterruptedForm &
  Pick<CertificationForm<HeldRecord, FormInput>, 'authData' | 'follow' | 'isCanEdit' | 'onChangeText' | 'submitEvent'>;

interface Papers {
  open(record: HeldRecord): OpenForm;
  load(): Promise<boolean>;
  rows: [text: string, day: string, numberWithLetters: string];
}

const papers = {
  driver: {
    open: () => new DriverForm({ summary: DriverAuthStore }),
    load: () => DriverAuthStore.load(),
    rows: ['address', 'idCardStrTime', 'workQualificationNo'],
  },
  shipOwner: {
    open: () => new ShipownerForm(),
    load: () => ShipownerAuthStore.load(),
    rows: ['authority', 'qianFaStrDate', 'certificateNo'],
  },
  vessel: {
    open: () => new VesselForm(),
    load: () => VesselAuthStore.load(),
    rows: ['shipName', 'certificateEnTime', 'imo'],
  },
  ownVehicle: {
    open: (record) => new VehicleForm(ownVehicle, { record }),
    load: () => CarAuthStore.load(),
    rows: ['belonger', 'registrationDate', 'vin'],
  },
  fleetVehicle: {
    open: (record) => new VehicleForm(fleetVehicle, { record }),
    load: async () => true,
    rows: ['belonger', 'registrationDate', 'vin'],
  },
} satisfies Record<string, Papers>;

type Values = Record<string, string | undefined>;

/** The platform's side: each run of `faultsOf` sets its own. */
let give: () => Promise<HeldRecord>;
let take: (body: Values) => Promise<void>;

const [gives, takes] = [() => give(), (body: Values) => take(body)];
const people = { getCurrentDriver: gives, submitDriver: takes, getImgTops: async () => [] };
Object.assign(AuthApi.getDriverServiceProxyService(), people);
Object.assign(AuthApi.getShipOwnerService(), { getCurrentShipOwner: gives, submitShipOwner: takes });
Object.assign(AuthApi.getShipService(), { getCurrShips: gives, submitShip: takes, updateAppShipInfo: takes });
Object.assign(AuthApi.getCarService(), {
  getCurrentCar: async () => [await give()],
  getCarDetail: gives,
  getHasChangeData: async () => null,
  submitCar: takes,
  updateCarData: takes,
});

/**
 * Plays random steps of a driver, a bad network, the operator and a second phone. Returns what the client did wrong.
 */
async function faultsOf(seed: number, kind: keyof typeof papers) {
  const { dice, oneOf } = diceOf(seed);
  const { open, load, rows }: Papers = papers[kind];
  const [text, day, code] = rows;
  const story: string[] = [];
  const faults: string[] = [];
  const blame = (fault: string) => void faults.push(`${fault}: ${story.join(', ')}`);

  const [isStamped, isHidden, mayChangeApproved] = [dice(3) > 0, dice(3) === 0, dice(3) === 0];
  runInAction(() => Object.assign(settings, { isCanUpdateDriverAndCarData: mayChangeApproved }));
  let isLineBad = false;
  let state: AuditState = oneOf('none', 'auditing', 'auditReject', 'audited');
  let stamp = 1;
  let held: Values = { [text]: '甲路0号', [day]: '2099-01-10', [code]: 'AB0' };

  const written = (value = '') => value.toUpperCase().replace('-1-', '-01-');
  function change(values: Values, nextState = state) {
    held = { ...held, ...values };
    state = nextState;
    stamp++;
  }
  function keep(body: Values) {
    // A row that the platform hides in part is sent only when the driver has entered it anew.
    const sent = rows.filter((row) => body[row] !== undefined).map((row) => [row, written(body[row])]);
    // A driver's own approved vehicle stays approved while a change to it is reviewed.
    change(Object.fromEntries(sent), kind === 'ownVehicle' && state === 'audited' ? state : 'auditing');
  }
  give = async () => {
    if (isLineBad) throw new Failure('refused');
    return {
      ...{ id: 'own', name: '张建国', idNo: '370102198203154519', tripartiteId: '413000001', plateNumber: '鲁A8K356' },
      ...held,
      ...(isHidden && { [text]: held[text]?.replace(/\d+/, '*') }),
      auditState: state,
      timestamp: isStamped ? String(stamp) : undefined,
    };
  };

  /** The platform has accepted a submission since the driver last read "handed in". */
  let hasTaken = false;
  /** The last submission has changed what the platform holds. */
  let wasNews = false;
  take = async (body) => {
    const fate = oneOf('answered', 'lost', 'late', 'answer lost', 'answer lost');
    story.push(fate);
    wasNews = false;
    function arrive() {
      const isStale = kind === 'driver' && isStamped && body.timestamp !== String(stamp);
      if (isStale || (state === 'audited' && kind !== 'ownVehicle' && !mayChangeApproved)) return false;
      hasTaken = true;
      wasNews = !isHeld();
      keep(body);
      return true;
    }
    if (fate === 'late') setTimeout(arrive, dice(20) * 1000);
    const isTaken = fate !== 'late' && fate !== 'lost' && arrive();
    // Before an answer comes, his token may run out.
    if (dice(5) === 0) await new Promise(() => {});
    if (fate !== 'answered') throw new Failure('unanswered');
    if (isTaken) return;
    throw new Failure('refused').tell('请刷新后重试');
  };

  /** What the driver has typed, unless he has read that it is lost. */
  const typed = new Map<string, string>();
  let typings = 0;
  const isHeld = () => [...typed].every(([row, value]) => held[row] === written(value));
  /** If he has changed only the row that the platform hides in part, the client cannot know what has become of it. */
  function blameWords(words: string) {
    if (!isHidden || typed.size !== 1 || !typed.has(text)) blame(`he reads ${words}`);
  }
  let isInDoubt = false;
  const stopReading = reaction(
    () => Toast.message,
    (message) => {
      const words = message?.text ?? '';
      story.push(words);
      isInDoubt = words.startsWith('网络不佳');
      const isLost = words.startsWith('资料已审核通过');
      // After a submission without changes the client can't always know whether it has arrived.
      if (words.startsWith('尚未提交成功') && wasNews && isHeld())
        blameWords('"not submitted" of what the platform has');
      if (isLost && typed.size > 0 && isHeld()) blameWords('"not saved" of what the platform has');
      if (isLost) typed.clear();
    },
  );

  async function openPage() {
    isLineBad = false;
    isInDoubt = false;
    await load();
    const form = resumed<OpenForm>(open(await give()));
    if ((form.record?.auditState ?? 'none') !== state) blame('he goes on over an older record');
    const runner = new RequestRunner();
    const ends = [
      form.follow(),
      keepIfInterrupted(form, new PageFiles()),
      // As a page does: draws the rows, and asks what has become of a submission when the form is locked.
      autorun(() => void { ...form.authData }),
      reaction(
        () => form.isCanEdit,
        (isCanEdit) => !isCanEdit && void runner.run(() => undefined),
      ),
    ];
    const close = () => {
      for (const end of ends.splice(0)) end();
    };
    return { form, runner, openedAt: stamp, close, isOpen: () => ends.length > 0 };
  }
  let page = await openPage();

  function succeed() {
    story.push('handed in');
    if (!isHeld() || (state === 'auditReject' && !hasTaken)) blameWords('"handed in" of what the platform lacks');
    hasTaken = false;
    typed.clear();
    page.close();
  }

  const deeds = {
    type() {
      const row = oneOf(text, day, code);
      // While a submission is in doubt, he may go back to the first value.
      const number = isInDoubt && typed.has(row) && dice(2) ? 0 : ++typings;
      const value = { [text]: `甲路${number}号`, [day]: `2099-1-${number + 10}`, [code]: `ab${number}` }[row] ?? '';
      story.push(value);
      typed.set(row, value);
      page.form.onChangeText(row, value, 0);
    },
    press: () => void page.runner.run(() => page.form.submitEvent(succeed)),
    review: () => state !== 'none' && change({}, oneOf('audited', 'auditReject')),
    correct: () => change({ [code]: 'CORRECTED' }),
    useOtherPhone: () => state !== 'audited' && keep({ [text]: '乙路' }),
    async logInAgain() {
      const isOutdated = stamp !== page.openedAt;
      session.end();
      page.close();
      session.open();
      page = await openPage();
      // If the record has changed since, the form may go on with its new values.
      if (!page.form.hasEntries && (isOutdated || isHeld())) typed.clear();
    },
  };

  for (let step = 0; step < 10; step++) {
    if (!page.isOpen()) page = await openPage();
    isLineBad = dice(3) === 0;
    const deed = oneOf('type', 'type', 'press', 'press', 'review', 'correct', 'useOtherPhone', 'logInAgain');
    const isHis = deed === 'type' || deed === 'press';
    if (isHis && (!page.form.isCanEdit || page.runner.isRunning)) continue;
    story.push(deed);
    await deeds[deed]();
    if (!isHis && dice(2)) void load();
    await pass(oneOf(0, 1, 10));
    const shown = page.form.authData as object as Values;
    if ([...typed].some(([row, value]) => ![written(shown[row]), held[row]].includes(written(value))))
      blame('what he has typed is gone');
  }
  page.close();
  stopReading();
  session.leave();
  jest.clearAllTimers();
  return faults;
}

test.each(Object.keys(papers) as (keyof typeof papers)[])(
  'whatever gets lost, a driver reads what has become of his papers, and nothing that he types is dropped unsaid: %s',
  async (kind) => {
    jest.useFakeTimers();
    for (let seed = 1; seed <= 100; seed++) expect([seed, ...(await faultsOf(seed, kind))]).toEqual([seed]);
  },
);
