import { PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import { PayCenter } from '@/net/services';
import type { SceneProps } from '@/shell/base/scenes';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { Chooser } from './Chooser';

export default function ChooseBankName(props: SceneProps<'ChooseBankName'>) {
  const frame = { title: t('pay.cho_72' /* 选择银行 */), isShowSearch: true };
  return props.isMS ? (
    <Chooser
      {...frame}
      request={banks}
      pageSize={PageSize.whole}
      nameOf={(bank) => bank.bank_name}
      chooseBack={props.chooseBack}
    />
  ) : (
    <Chooser {...frame} request={branches} nameOf={(branch) => branch.branchName} chooseBack={props.chooseBack} />
  );
}

const banks = (key: string) => PayCenter.getWalletService().getBankList(key);

async function branches(branchName: string, skipCount: number, maxResultCount: number) {
  // This bank's branches can only be searched by name, not listed.
  if (!branchName && PayCenterStore.walletChannel === '平安银企直联') return [];
  return (await PayCenter.getWalletService().getOrgList({ branchName, skipCount, maxResultCount }))?.items;
}
