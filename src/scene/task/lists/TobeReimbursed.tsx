import { CardButton } from '@/components/buttons/CardButton';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleOrderCardData } from '@/components/cards/data/consignmentCards';
import { ListCard } from '@/components/cards/ListCard';
import { ListPage } from '@/components/ListPage';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { TaskCardActions } from './taskActions';

/** The delivered waybills whose expenses the driver can still claim. */
export default class TobeReimbursed extends ListPage<ConsignmentDetail> {
  protected renderCard(waybill: ConsignmentDetail) {
    const open = () => TaskCardActions.openDetails(waybill);
    return (
      <ListCard card={<CarrierCard item={handleOrderCardData(waybill)} isShowDistance={false} onPress={open} />}>
        <CardButton
          type="main"
          text={`${t('task.tob_170' /* 申请报销 */)} > `}
          onClick={() => TaskCardActions.clickApplyReimbursement(waybill, this.list.refresh)}
        />
      </ListCard>
    );
  }
}
