import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { ChoicePanel } from '@/components/ChoicePanel';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleOrderCardData } from '@/components/cards/data/consignmentCards';
import { ListCard } from '@/components/cards/ListCard';
import { ListPage } from '@/components/ListPage';
import { NodeButton } from '@/components/waybill/NodeButton';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { actionsOf, type CardAction, lineUpOf, startingNodeOf } from './cardRules';
import { TaskCardActions } from './taskActions';

/** The waybills that the driver has taken and not yet delivered. */
export default class AcceptPage extends ListPage<ConsignmentDetail> {
  protected renderCard(waybill: ConsignmentDetail) {
    const { hasNodeButton, actions } = actionsOf(waybill, this.list.refresh);
    const [action] = actions;
    const lineUp = lineUpOf(waybill);
    const hasMore = actions.length > 1;
    const open = () => TaskCardActions.openDetails(waybill, startingNodeOf(waybill));
    return (
      <ListCard card={<CarrierCard item={handleOrderCardData(waybill)} isShowPayInfo onPress={open} />}>
        {lineUp ? <Text style={styles.lineUp}>{lineUp}</Text> : null}
        {action && !hasMore && (
          <CardButton
            type={action.type}
            color={action.question?.isDestructive ? colors.alert : undefined}
            text={action.text}
            onClick={() => this.begin(action)}
          />
        )}
        {hasMore && (
          <CardButton text={t('IntegralShop.ClassTitle13' /* 更多 */)} onClick={() => this.clickMore(actions)} />
        )}
        {hasNodeButton && <NodeButton dataSource={waybill} callBack={() => TaskCardActions.openDetails(waybill)} />}
      </ListCard>
    );
  }

  private begin({ question, onPress }: CardAction) {
    if (question) this.showModal({ ...question, onSubmit: onPress });
    else onPress();
  }

  private clickMore(actions: readonly CardAction[]) {
    const choices = actions.map((action) => ({
      text: action.text,
      isDestructive: action.question?.isDestructive,
      onPress: () => {
        this.hideModal();
        this.begin(action);
      },
    }));
    const cancel = { text: t('commons.com_83' /* 取消 */), onPress: this.hideModal };
    this.showModal({ type: ModalEnum.Sheet, content: <ChoicePanel isSheet choices={choices} cancel={cancel} /> });
  }
}

const styles = StyleSheet.create({ lineUp: { ...textStyles.link, width: '100%', marginBottom: space.xs } });
