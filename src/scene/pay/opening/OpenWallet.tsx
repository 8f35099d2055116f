import { useRoute } from '@react-navigation/native';
import { action, observable } from 'mobx';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem } from '@/model/api';
import { CardForm } from '@/scene/pay/cards/CardForm';
import { CardFormView, providedBy, rowOf } from '@/scene/pay/cards/CardFormView';
import { cardRunner } from '@/scene/pay/cards/cardRequests';
import { BasePage } from '@/shell/base/BasePage';
import { type ChannelForm, cardToChange, channelForms, type FormParams, rowsFor } from './channelForms';
import { sendCard } from './sendCard';

/** The card form of every channel: the scene's key chooses the record. */
export default function OpenWallet({ bankCard, ...params }: FormParams & { bankCard?: BankCardItem }) {
  const key = useRoute().name as keyof typeof channelForms;
  return <ChannelPage record={channelForms[key]} params={{ bankData: bankCard, ...params }} />;
}

class ChannelPage extends BasePage<{ record: ChannelForm; params: FormParams }> {
  private readonly job = this.props.record.jobOf(this.props.params);
  private readonly form = new CardForm({ card: cardToChange(this.props.record, this.props.params) });
  /** A compulsory form can be left only when the driver has sent a card, whether or not the bank accepts that. */
  @observable private accessor holdsDriver = Boolean(this.props.record.isCompulsory) && this.job !== 'edit';

  override readonly onBack = this.props.record.isCompulsory ? () => !this.holdsDriver && this.close() : undefined;

  override fetchData() {
    if (!this.props.record.isHolderFree) this.form.checkHolder();
  }

  override renderView() {
    const { form, title } = this;
    const { record } = this.props;
    return (
      <CardFormView
        titleBar={{ title, showGoBack: !this.holdsDriver }}
        form={form}
        rows={rowsFor(record, this.job).map((row) => () => rowOf(form, row))}
        button={{
          text: record.isCompulsory ? title : t(record.button ?? 'OpenAccountPA.stoo192_1' /* 确认 */),
          request: this.send,
          runner: cardRunner(),
        }}
        note={record.provider ? providedBy(record.provider) : record.note && t(record.note)}
      />
    );
  }

  private readonly send = action(() => {
    this.holdsDriver = false;
    return sendCard(this.props.record, { form: this.form, params: this.props.params, page: this });
  });

  private get title() {
    const { title, isBinding } = this.props.record;
    if (title) return t(title);
    if (this.job === 'edit') return t('language.ind_9' /* 修改 */);
    return t(this.job === 'add' || isBinding ? 'language.ind_10' /* 绑卡 */ : 'pay.ope_76' /* 开户 */);
  }
}
