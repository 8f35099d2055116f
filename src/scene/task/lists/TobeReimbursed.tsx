import { px2dp } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { BottomButton } from '@/components/buttons/BottomButton';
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
        <BottomButton
          type="main"
          text={`${t('task.tob_170' /* 申请报销 */)} > `}
          style={styles.button}
          onClick={() => TaskCardActions.clickApplyReimbursement(waybill, this.list.refresh)}
        />
      </ListCard>
    );
  }
}

const styles = StyleSheet.create({ button: { marginBottom: px2dp(8), borderRadius: 8 } });
