import { CardButton } from '@/components/buttons/CardButton';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleOrderCardData } from '@/components/cards/data/consignmentCards';
import { ListCard } from '@/components/cards/ListCard';
import { ListPage } from '@/components/ListPage';
import type { ConsignmentDetail } from '@/model/api';
import { evaluationTextOf } from './cardRules';
import { TaskCardActions } from './taskActions';

/** The waybills that have been signed for. */
export default class HaveFinishedPage extends ListPage<ConsignmentDetail> {
  protected renderCard(waybill: ConsignmentDetail) {
    const text = evaluationTextOf(waybill);
    const card = (
      <CarrierCard
        item={handleOrderCardData(waybill)}
        isShowDistance={false}
        isShowPayInfo
        onPress={() => TaskCardActions.openDetails(waybill)}
      />
    );
    const evaluate = () => TaskCardActions.goPinglun(waybill, this.list.refresh);
    return <ListCard card={card}>{text ? <CardButton type="main" text={text} onClick={evaluate} /> : null}</ListCard>;
  }
}
