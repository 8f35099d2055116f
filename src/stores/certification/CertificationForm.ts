import { action, computed, observable, reaction, when } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import type { LayoutChangeEvent } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { CertificateStatus } from '@/model/AppEnums';
import type { AuditState, CustomAttachment } from '@/model/api';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { GuideType } from '@/shell/base/events';
import { beforeSending, type RequestPair, sayNotSubmitted } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { FormErrorMapper, type FormRowError, type NamedRow } from '@/stores/forms/FormErrorMapper';
import { GuideManager } from '@/stores/notices/guides';
import { getCertificateStatus, getOverdueTips, isCanEdit } from './certificateExpiry';
import type { SingleCertification } from './certification';
import { EnteredValues, type PapersShape } from './EnteredValues';
import { PhotoValues } from './PhotoValues';
import type { ImageSlotConfig, Photo } from './photoTable';
import { maskIn } from './shownValues';

/** What a row reports. The index is the place of a picker's choice in its list. */
export interface RowChange {
  name: string;
  value: unknown;
  index: number | string;
}

export interface HeldRecord {
  id: string;
  auditState: AuditState;
  timestamp?: string;
}

export interface FormInput {
  customAttachment: CustomAttachment[];
}

/** What one kind of certification sends, and how the platform's record of it is read. */
export interface FormShape<Held, Input, Extension> extends PapersShape<Held, Input, Extension> {
  /** Each kind has a name of its own. */
  papers: string;
  /** The certificate of two forms was handed in as the card. */
  isCard?(record: Held): boolean;
  /** A switch between the booklet and the card keeps the photos of both, and both are sent. */
  keepsPages?: boolean;
  /** When one of these is near or past, what has been approved may be changed again. */
  endDatesOf?(record: Held): readonly (string | null | undefined)[];
  /** Asks the platform whether a paper has run out: it knows more of them than these dates. */
  learnOverdue?(record: Held): Promise<boolean>;
}

/** What a form opens on: a summary, which it follows; a record; or neither, for a new one. */
export interface FormSource<Held extends HeldRecord> {
  summary?: SingleCertification<Held>;
  record?: Held;
  isOnlyRead?: boolean;
}

/**
 * One opening of a certification form: of a driver, a ship owner, a vessel or a vehicle. It ends with its screen, so
 * nothing of it can turn up in the next; only one that the client itself has closed is `resumed`. The public members are
 * those that the configurations name.
 *
 * What the driver enters lies over the platform's record, which may come anew at any time. From his press until he knows
 * what has become of his submission, it counts as sent (`entered.isSent`): no record drops anything that he has entered.
 */
export abstract class CertificationForm<
  Held extends HeldRecord,
  Input extends FormInput,
  Extension extends object = object,
> {
  /** What the rows show, and what is sent: the record, with the entries over it. */
  readonly authData: Readonly<Input>;
  readonly extension: Readonly<Extension>;
  protected readonly entered: EnteredValues<Held, Input, Extension>;
  /** Whether the driver has chosen the card, not the booklet. It counts only while the operator accepts cards. */
  @observable private accessor cardChoice: boolean | undefined;
  /** The platform holds a paper to have run out, whatever the dates say. */
  @observable private accessor isReportedOverdue = false;
  protected readonly photoValues = new PhotoValues();
  /** The form's page is open. Answers that come later are not wanted. */
  protected isFollowing = false;
  private readonly expiryLoader = new RecordLoader(
    async () => this.record && this.shape.learnOverdue?.(this.record),
    action((isOverdue) => {
      this.isReportedOverdue = Boolean(isOverdue);
    }),
    { triesAgain: () => this.isFollowing },
  );

  constructor(
    private readonly shape: FormShape<Held, Input, Extension>,
    private readonly source: FormSource<Held> = {},
  ) {
    this.entered = new EnteredValues(shape, source.summary?.record ?? source.record);
    this.authData = this.entered.input;
    this.extension = this.entered.extension;
  }

  /** Every photo that this form knows, in the order of their slots. */
  protected abstract get photos(): readonly Photo[];

  /** Sends the input; `entered.body` has it. */
  protected abstract send(): Promise<unknown>;

  /** The operator's settings of further attachments. */
  protected get attachmentSettings(): readonly { isRequired?: boolean }[] {
    return [];
  }

  /** The operator lets drivers hand in the card in place of the booklet. */
  protected get acceptsCard() {
    return false;
  }

  /** What is checked after the photos and before the rows; it tells the driver itself what is wrong. */
  protected checkValues() {
    return true;
  }

  /** What a row's change writes, where that is not just its value. */
  protected changesOf(_change: RowChange): object | undefined {
    return undefined;
  }

  /** True for what no photo may fill. */
  protected isHeldBack(_key: string) {
    return false;
  }

  /** The platform has refused this member, named in lower case: a row that was hidden may now be needed. */
  protected onRefused(_member: string) {}

  /** The platform has taken the input, for a record that was in this state. */
  protected onSubmitted(_stateBefore: AuditState) {
    // Papers that have been approved by now are not under review.
    if (this.isCanEdit) this.source.summary?.markSubmitted(this.submitted);
  }

  /** What was sent, as the platform's record will hold it. */
  protected get submitted(): object {
    return this.entered.body;
  }

  /** Two openings on the same papers have the same. */
  get subject() {
    return [this.shape.papers, this.source.record?.id].join(' ');
  }

  /** None before the first submission. */
  get record() {
    return this.entered.record;
  }

  get auditState() {
    return this.record?.auditState ?? 'none';
  }

  get isDoAuth() {
    return this.auditState !== 'none';
  }

  get isAuthed() {
    return this.auditState === 'audited';
  }

  get isOnlyRead() {
    return Boolean(this.source.isOnlyRead);
  }

  @computed get isOverdue() {
    const endDates = this.record && this.shape.endDatesOf?.(this.record);
    return this.isReportedOverdue || getOverdueTips(this.isDoAuth, endDates ?? []) !== CertificateStatus.None;
  }

  @computed get isCanEdit() {
    return !this.isOnlyRead && isCanEdit(this.isOverdue, this.auditState);
  }

  /** Something would be lost if the driver left now, or may be on its way; what he has taken back would not. */
  @computed get hasEntries() {
    return this.entered.isSent || !this.entered.areHeldIn(this.record);
  }

  /** For the row of a paper's last day. */
  expiryOf(field: keyof Input) {
    return getCertificateStatus(this.authData[field] as string | undefined);
  }

  /** What identifies a person or a vessel is entered once, and anew only where the platform does not give it whole. */
  @computed get isCanEditImportantInfo() {
    if (this.isOnlyRead || !this.isDoAuth) return !this.isOnlyRead;
    return this.isCanEdit && Object.values(this.identity).some((value) => !value);
  }

  /** What identifies the holder, as it can go back to the platform. */
  protected get identity(): object {
    return {};
  }

  /** The one answer that slots, check and submission go by. */
  get isCardZ() {
    const { record, cardChoice } = this;
    return this.acceptsCard && (cardChoice ?? Boolean(record && this.shape.isCard?.(record)));
  }

  @computed get getIsOpenCardZAuth() {
    return this.acceptsCard && this.photos.some(({ pageOf, isAskedFor }) => pageOf && isAskedFor);
  }

  /** Whether there is any photo or attachment to show. */
  @computed get isShowLable() {
    return (
      this.photos.some(({ isAskedFor }) => isAskedFor) || this.attachmentSettings.some(({ isRequired }) => isRequired)
    );
  }

  @computed get chooseImageDataSource(): ImageSlotConfig[] {
    return this.shownPhotos.map((photo) => ({ ...photo, imageUrl: this.entered.valueOf(photo.imageKey) as string }));
  }

  /** What the driver reads in place of a value that the platform hides in part, until he changes it. */
  readonly maskOf = (key: keyof Input & string) => {
    const { record, entered, authData } = this;
    return record && entered.recorded[key] === authData[key] ? maskIn(record, key) : undefined;
  };

  readonly onChangeText = action((name: string, value: unknown, index: RowChange['index']) => {
    // A date comes as its numbers.
    const ownValue = { [name]: Array.isArray(value) ? value.join('-') : value };
    this.write(this.changesOf({ name, value, index }) ?? ownValue);
  });

  readonly setUrl = (imageKey: string, fileId: string) => this.write({ [imageKey]: fileId });

  readonly setCustomAttachment = (customAttachment: CustomAttachment[]) => this.write({ customAttachment });

  /** Unless they are kept, pages of one form never travel with the other. */
  readonly switchBenZAndCardZ = action((isCard: boolean) => {
    this.cardChoice = isCard;
    if (this.shape.keepsPages) return;
    this.write(Object.fromEntries(this.photos.filter(({ pageOf }) => pageOf).map(({ imageKey }) => [imageKey, ''])));
  });

  readonly checkImage = () => {
    const lacking = this.shownPhotos.find((photo) => !this.entered.valueOf(photo.imageKey) && !photo.isOptional?.());
    if (lacking) Toast.fail(lacking.missing);
    return !lacking && this.checkValues();
  };

  readonly sendGuideEvent = (event: LayoutChangeEvent) => GuideManager.sendGuideEvent(event, GuideType.DriverAuth);

  /** Takes what was read from a photo, but for what the driver has entered himself. */
  setOcrData(fields: object) {
    const wanted = Object.entries(fields).filter(([key]) => !this.isHeldBack(key));
    const { body, recorded } = this.entered;
    this.write(this.photoValues.take(Object.fromEntries(wanted), { ...body, ...this.extension }, recorded));
  }

  /** Keeps the form in step with what the platform knows, until what it gives is called. */
  follow() {
    const { summary } = this.source;
    const { current } = session;
    this.isFollowing = true;
    const endings = [
      reaction(
        () => summary?.record,
        // A log-out takes the record away, and a form that is interrupted must know later what it was about.
        (record) => current === session.current && this.update(record),
      ),
      when(
        () => !this.isCanEdit,
        () => void this.expiryLoader.load({ isQuiet: true }),
      ),
    ];
    return () => {
      this.isFollowing = false;
      for (const end of endings) end();
    };
  }

  /**
   * After his next login: lays what he had entered over what the platform holds by now. False when it is locked since, or
   * comes from a later submission: perhaps of his other phone.
   */
  goOnWith(record: Held | undefined) {
    const isOutdated = this.hasBeenSubmitted(this.record, record);
    // Until a record has come, his entries stand over the one that he saw.
    if (record) this.update(record);
    const isOpen = this.isCanEdit;
    if (!isOpen && !this.entered.areHeldIn(this.record)) sayNotSaved();
    this.entered.settle();
    return isOpen && !isOutdated;
  }

  submitEvent(onSuccess?: () => void): RequestPair {
    const { entered, source } = this;
    let before = this.record;
    const dealResponse = () => {
      entered.settle();
      this.onSubmitted(before?.auditState ?? 'none');
      onSuccess?.();
    };
    return {
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: async () => {
        // As long as the platform's record is not known, a correction could go out as a first submission.
        if (source.summary?.isFechAuthSuccess === false) await beforeSending(this.lookUp());
        // Who has entered nothing has not read yet that they were approved meanwhile.
        if (!this.isCanEdit) throw sayNotSaved();
        before = this.record;
        entered.markSent();
        return this.send();
      },
      dealResponse,
      goneText: t('appDriverHint:toast.api_def187' /* 数据不存在 */),
      dealRefusal: (_hasGone, { faults }) => {
        entered.settle();
        // His other phone may have been quicker, or the operator.
        if (!faults.some(({ memberNames }) => memberNames[0]))
          inBackground(session.during(this.lookUp()), (now) => now && this.update(now));
      },
      dealNoAnswer: async () => {
        // A form that has been locked by now shows the platform's last word, and has no button left to ask again.
        const unlessLocked = (reason: unknown) => (this.isCanEdit ? Promise.reject(reason) : undefined);
        const now = this.isCanEdit && (await session.during(this.lookUp().catch(unlessLocked)));
        if (now) this.update(now);
        // Where the record has shown the same before, only its state or its stamp can tell.
        const isNews = !entered.areHeldIn(before) || !this.isCanEdit || this.hasBeenSubmitted(before, this.record);
        if (isNews && entered.areHeldIn(this.record)) return dealResponse();
        entered.settle();
        if (this.isCanEdit) throw sayNotSubmitted();
        this.startOver();
        throw sayNotSaved();
      },
    };
  }

  /** The row errors of a refused submission. What no row can carry becomes a message. */
  handleErrorSubmit({ error, rowData }: { error: Failure; rowData: readonly NamedRow[] }): FormRowError[] {
    for (const { memberNames } of error.faults) {
      if (memberNames[0]) this.onRefused(memberNames[0].toLowerCase());
    }
    return FormErrorMapper.dealCatch(error, rowData);
  }

  protected get bzOrIdCardAudit() {
    return this.isCardZ ? 'idCardAudit' : 'bzAudit';
  }

  /** Every edit goes through here: also one from a wheel that was open when the papers were approved. */
  protected write(changes: object) {
    this.entered.write(changes);
    this.clearIfLocked();
  }

  /**
   * Nothing lies over locked papers: it would look approved, too. Who has a submission in doubt, though, is first told what
   * has become of it.
   */
  private clearIfLocked() {
    if (this.isCanEdit || this.entered.isSent) return;
    if (this.hasEntries) sayNotSaved();
    this.startOver();
  }

  /** These papers as the platform holds them by now. */
  protected async lookUp(): Promise<Held | undefined> {
    await this.source.summary?.loader.loadOrThrow();
    return this.source.summary?.record;
  }

  /** Whether the record shows a submission that the one before did not. */
  protected hasBeenSubmitted(before: Held | undefined, now: Held | undefined) {
    if (!now || now.auditState === 'none') return false;
    if (!before || before.auditState === 'none') return true;
    const isRenewed = before.timestamp !== now.timestamp;
    // A verdict on what was under review says nothing of what was sent after it.
    if (before.auditState === 'auditing') return now.auditState === 'auditing' && isRenewed;
    // The platform may have decided on the submission by now.
    return now.auditState === 'auditing' || (now.auditState === 'audited' && isRenewed);
  }

  /** Shows the record as it stands by now. What the driver has entered stays over it, but for what is locked now. */
  @action protected update(record: Held | undefined) {
    this.entered.layOver(record);
    if (this.isCanEdit && !this.isCanEditImportantInfo) this.entered.drop(Object.keys(this.identity));
    this.clearIfLocked();
  }

  /** Shows the papers as they stand. What the driver has entered is out of date. */
  @action protected startOver() {
    this.entered.drop();
    this.cardChoice = undefined;
  }

  private get shownPhotos() {
    const otherForm = this.isCardZ ? 'booklet' : 'card';
    return this.photos.filter(({ isAskedFor, pageOf }) => isAskedFor && pageOf !== otherForm);
  }
}

const sayNotSaved = () =>
  new Failure('undone').tell(t('labels.approvedMeanwhile' /* 资料已审核通过，刚才填写的内容未保存 */));
