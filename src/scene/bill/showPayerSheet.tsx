import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { Sheet } from '@/components/Sheet';
import { TickedChoice } from '@/components/TickedChoice';
import { t } from '@/i18n/I18nManager';
import type { BasePage } from '@/shell/base/BasePage';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import type { BillList } from './BillList';

export function showPayerSheet({ showModal, hideModal }: Pick<BasePage, 'showModal' | 'hideModal'>, bills: BillList) {
  showModal({
    type: ModalEnum.Sheet,
    title: t('bill.bil_130' /* 选择公司 */),
    content: <PayerSheet bills={bills} onChosen={hideModal} />,
  });
}

const PayerSheet = observer(({ bills, onChosen }: { bills: BillList; onChosen: () => void }) => (
  <Sheet title={t('bill.bil_130' /* 选择公司 */)} height={500} background={colors.page}>
    {bills.selectListData.map((payer) => (
      <TickedChoice
        key={payer.payerId}
        isChosen={payer.payerId === bills.currentItem.payerId}
        onPress={() => {
          bills.choosePayer(payer);
          onChosen();
        }}
      >
        <Text style={textStyles.body}>{payer.payerName}</Text>
      </TickedChoice>
    ))}
  </Sheet>
));
