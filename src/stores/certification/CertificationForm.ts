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
  /** A name that no other kind of papers has. */
  papers: string;
  /** For a certificate that exists as a booklet and as a card: whether the card was submitted. */
  isCard?(record: Held): boolean;
  /** A switch between the booklet and the card keeps the photos of both, and both are sent. */
  keepsPages?: boolean;
  /** The last days of the papers. When one is near or past, approved papers may be changed again. */
  endDatesOf?(record: Held): readonly (string | null | undefined)[];
  /** Asks the platform whether a paper has expired: it knows of more papers than have a date here. */
  learnOverdue?(record: Held): Promise<boolean>;
}

/** What a form is opened with: a summary, whose changes it follows; a record; or neither, for new papers. */
export interface FormSource<Held extends HeldRecord> {
  summary?: SingleCertification<Held>;
  record?: Held;
  isOnlyRead?: boolean;
}

/**
 * The certification form of a driver, a ship owner, a vessel or a vehicle. Each opening creates a new one; only a form
 * that the client itself has closed is `resumed`. The public members are those that the configurations name.
 *
 * The driver's entries lie over the platform's record, which may be loaded again at any time. From his press on
 * "submit" until he is told the result, `entered.isSent` is true, and a new record removes none of his entries but a
 * name or number that it locks.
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
  /** The platform says that a paper has expired, whatever the record's dates say. */
  @observable private accessor isReportedOverdue = false;
  protected readonly photoValues = new PhotoValues();
  /** True while the form's page is open. Once it has closed, what has failed to load is not tried again. */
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

  /** Sends the form, whose values are in `entered.body`. */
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

  /** The values that the change of a row sets, if that is not just the row's own value. */
  protected changesOf(_change: RowChange): object | undefined {
    return undefined;
  }

  /** True for a field that no photo may fill. */
  protected isHeldBack(_key: string) {
    return false;
  }

  /** Called when the platform has refused a field, named in lower case: its row, if hidden, may now be needed. */
  protected onRefused(_member: string) {}

  /** Called when the platform has taken the submission. `_stateBefore` is the record's state before that. */
  protected onSubmitted(_stateBefore: AuditState) {
    // If the papers were approved meanwhile, they must not be shown as under review.
    if (this.isCanEdit) this.source.summary?.markSubmitted(this.submitted);
  }

  /** What was sent, as the platform's record will hold it. */
  protected get submitted(): object {
    return this.entered.body;
  }

  /** Says which papers the form is about. Two openings for the same papers have the same subject. */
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

  /**
   * The driver has entries that the record lacks, or a submission whose result is unknown. Entries that he has undone
   * do not count.
   */
  @computed get hasEntries() {
    return this.entered.isSent || !this.entered.areHeldIn(this.record);
  }

  /** For the row of a paper's last day. */
  expiryOf(field: keyof Input) {
    return getCertificateStatus(this.authData[field] as string | undefined);
  }

  /**
   * A name and ID number, or a vessel's MMSI, can be entered once. They can be changed later only where the platform
   * sends them masked or empty.
   */
  @computed get isCanEditImportantInfo() {
    if (this.isOnlyRead || !this.isDoAuth) return !this.isOnlyRead;
    return this.isCanEdit && Object.values(this.identity).some((value) => !value);
  }

  /** The values that identify the person or vessel. Empty where the platform sends them masked. */
  protected get identity(): object {
    return {};
  }

  /** Whether the card is submitted, and not the booklet. Photo slots, checks and submission all go by this. */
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

  /** The masked text that the driver reads in place of a value, until he changes that. */
  readonly maskOf = (key: keyof Input & string) => {
    const { record, entered, authData } = this;
    return record && entered.recorded[key] === authData[key] ? maskIn(record, key) : undefined;
  };

  readonly onChangeText = action((name: string, value: unknown, index: RowChange['index']) => {
    // A date comes as a list: year, month and day.
    const ownValue = { [name]: Array.isArray(value) ? value.join('-') : value };
    this.write(this.changesOf({ name, value, index }) ?? ownValue);
  });

  readonly setUrl = (imageKey: string, fileId: string) => this.write({ [imageKey]: fileId });

  readonly setCustomAttachment = (customAttachment: CustomAttachment[]) => this.write({ customAttachment });

  /**
   * Switches between booklet and card. Unless `keepsPages`, this removes the photos, so that those of one are never
   * sent with the other.
   */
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

  /** Fills in what was read from a photo, except where the driver has entered something himself. */
  setOcrData(fields: object) {
    const wanted = Object.entries(fields).filter(([key]) => !this.isHeldBack(key));
    const { body, recorded } = this.entered;
    this.write(this.photoValues.take(Object.fromEntries(wanted), { ...body, ...this.extension }, recorded));
  }

  /** Keeps the form up to date with the platform's record, until the returned function is called. */
  follow() {
    const { summary } = this.source;
    const { current } = session;
    this.isFollowing = true;
    const endings = [
      reaction(
        () => summary?.record,
        // A log-out clears the record. An interrupted form keeps it, to know later which papers it was about.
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
   * After the driver's next login: puts his entries over the platform's current record. False if the papers are locked
   * by now, or were submitted again since, perhaps on his other phone.
   */
  goOnWith(record: Held | undefined) {
    const isOutdated = this.hasBeenSubmitted(this.record, record);
    // Until the record has loaded, the entries stay over the one that the driver saw.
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
        // The papers were approved meanwhile. A driver without entries has not been told that yet.
        if (!this.isCanEdit) throw sayNotSaved();
        before = this.record;
        entered.markSent();
        return this.send();
      },
      dealResponse,
      goneText: t('appDriverHint:toast.api_def187' /* 数据不存在 */),
      dealRefusal: (_hasGone, { faults }) => {
        entered.settle();
        // No field was refused: the operator, or the driver on his other phone, may have changed the papers first.
        if (!faults.some(({ memberNames }) => memberNames[0]))
          inBackground(session.during(this.lookUp()), (now) => now && this.update(now));
      },
      dealNoAnswer: async () => {
        // If the form is locked by now, this request may fail: the form already shows the final record, and has no
        // button to ask again.
        const unlessLocked = (reason: unknown) => (this.isCanEdit ? Promise.reject(reason) : undefined);
        const now = this.isCanEdit && (await session.during(this.lookUp().catch(unlessLocked)));
        if (now) this.update(now);
        // If the record had these values before, only its state or timestamp tells whether the submission has arrived.
        const isNews = !entered.areHeldIn(before) || !this.isCanEdit || this.hasBeenSubmitted(before, this.record);
        if (isNews && entered.areHeldIn(this.record)) return dealResponse();
        entered.settle();
        if (this.isCanEdit) throw sayNotSubmitted();
        this.startOver();
        throw sayNotSaved();
      },
    };
  }

  /** The row errors of a refused submission. Errors that belong to no row are shown as a message. */
  handleErrorSubmit({ error, rowData }: { error: Failure; rowData: readonly NamedRow[] }): FormRowError[] {
    for (const { memberNames } of error.faults) {
      if (memberNames[0]) this.onRefused(memberNames[0].toLowerCase());
    }
    return FormErrorMapper.dealCatch(error, rowData);
  }

  protected get bzOrIdCardAudit() {
    return this.isCardZ ? 'idCardAudit' : 'bzAudit';
  }

  /** All edits go through here, even one from a picker that was still open when the papers were approved. */
  protected write(changes: object) {
    this.entered.write(changes);
    this.clearIfLocked();
  }

  /**
   * Removes all entries from locked papers, where they would look approved, too. But if the result of a submission is
   * unknown, the driver is told that first.
   */
  private clearIfLocked() {
    if (this.isCanEdit || this.entered.isSent) return;
    if (this.hasEntries) sayNotSaved();
    this.startOver();
  }

  /** Loads the platform's current record of these papers. */
  protected async lookUp(): Promise<Held | undefined> {
    await this.source.summary?.loader.loadOrThrow();
    return this.source.summary?.record;
  }

  /** Whether something was submitted between the two records. */
  protected hasBeenSubmitted(before: Held | undefined, now: Held | undefined) {
    if (!now || now.auditState === 'none') return false;
    if (!before || before.auditState === 'none') return true;
    const isRenewed = before.timestamp !== now.timestamp;
    // A decision on the earlier submission says nothing about the one that was sent after it.
    if (before.auditState === 'auditing') return now.auditState === 'auditing' && isRenewed;
    // The platform may have decided on the submission by now.
    return now.auditState === 'auditing' || (now.auditState === 'audited' && isRenewed);
  }

  /** Shows the current record. The driver's entries stay over it, except in fields that are locked now. */
  @action protected update(record: Held | undefined) {
    this.entered.layOver(record);
    if (this.isCanEdit && !this.isCanEditImportantInfo) this.entered.drop(Object.keys(this.identity));
    this.clearIfLocked();
  }

  /** Shows the record without the driver's entries, which are out of date. */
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
