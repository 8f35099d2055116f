import { CardButton } from '@/components/buttons/CardButton';
import { ListCard } from '@/components/cards/ListCard';
import { ListPage } from '@/components/ListPage';
import { t } from '@/i18n/I18nManager';
import type { Invoice } from '@/stores/tax/invoices';
import { InvoiceCard } from './InvoiceCard';
import { TaskCardActions } from './taskActions';

/** The invoices that the tax platform issues once the driver agrees. */
export default class BillingAgentPage extends ListPage<Invoice> {
  protected renderCard(invoice: Invoice) {
    const agree = () => TaskCardActions.agreeToInvoice(invoice, this.list.refresh);
    return (
      <ListCard card={<InvoiceCard item={invoice} />}>
        <CardButton type="main" text={t('task.bil_70' /* 同意开票 */)} onClick={agree} />
      </ListCard>
    );
  }
}
