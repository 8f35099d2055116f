import type { ReactNode } from 'react';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleComplaintCardData } from '@/components/cards/data/consignmentCards';
import { ListCard } from '@/components/cards/ListCard';
import { ListPage } from '@/components/ListPage';
import type { ConsignmentEvaluateItem } from '@/model/api';
import { Actions } from '@/shell/base/Actions';

interface ComplaintListProps {
  buttonOf(row: ConsignmentEvaluateItem, refresh: () => void): ReactNode;
}

/** Waybills, each with the button that its complaint calls for. */
export class ComplaintList extends ListPage<ConsignmentEvaluateItem, ComplaintListProps> {
  protected renderCard(row: ConsignmentEvaluateItem) {
    const open = () => Actions.push('TaskDetailsPage', { billCode: row.billCode, id: row.id });
    return (
      <ListCard card={<CarrierCard item={handleComplaintCardData(row)} isShowDistance={false} onPress={open} />}>
        {this.props.buttonOf(row, this.list.refresh)}
      </ListCard>
    );
  }
}
