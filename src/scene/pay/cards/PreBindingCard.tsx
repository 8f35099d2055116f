import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { PreBindCardInput, PreBindCardResult } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { CardForm } from './CardForm';
import { CardFormView, rowOf } from './CardFormView';
import { preBindCard, sayPreBindFailed } from './cardRequests';
import { cardRows } from './cardRows';

/** One payment company must know a card before it can be added: it has the bank send an SMS code for it. */
export default class PreBindingCard extends BasePage {
  private readonly form = new CardForm();

  override renderView() {
    const { form } = this;
    return (
      <CardFormView
        titleBar={{ title: t('language.ind_80' /* 预绑银行卡 */) }}
        form={form}
        rows={[cardRows.number, cardRows.phone].map((row) => () => rowOf(form, row))}
        button={{ text: t('language.ind_80' /* 预绑银行卡 */), request: this.request }}
        note={t('language.ind_77' /* 本项资金收付服务由上海宝付提供 */)}
      />
    );
  }

  private readonly request = () => {
    const card = { cardNumber: this.form.cardNumber, phoneNumber: this.form.lostPhone };
    return preBindCard(card, this.isOpen, (answer) => this.onceVisible(() => this.follow(card, answer)));
  };

  private follow(card: PreBindCardInput, answer: PreBindCardResult) {
    if (answer.isCMBCard) {
      Toast.info(t('appDriverHint:toast.stores112' /* 请根据后续短信进行绑卡！ */));
      return this.close();
    }
    const handOver = () => this.handOver(card, answer);
    if (answer.contentType !== 'url' || !answer.content) return handOver();
    Actions.push('CommonWebPage', { url: answer.content, closeEvent: handOver, closeH5: handOver });
  }

  private handOver(card: PreBindCardInput, answer: PreBindCardResult) {
    const { requestNo } = answer;
    if (!requestNo) return sayPreBindFailed(answer);
    this.close();
    Actions.push('AddPersonalCard', { historyData: { ...card, requestNo } });
  }
}
