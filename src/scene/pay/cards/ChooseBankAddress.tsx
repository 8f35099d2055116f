import { PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import { PayCenter } from '@/net/services';
import type { SceneProps } from '@/shell/base/scenes';
import { Chooser } from './Chooser';

export default function ChooseBankAddress(props: SceneProps<'ChooseBankAddress'>) {
  const frame = { title: t('pay.cho_52' /* 选择地区 */), pageSize: PageSize.whole };
  const service = PayCenter.getWalletService();
  return props.proviceCode === undefined ? (
    <Chooser
      {...frame}
      request={() => service.getProvCodeList()}
      nameOf={(province) => province.provName}
      chooseBack={props.chooseBack}
    />
  ) : (
    <Chooser
      {...frame}
      request={() => service.getCityCodeList(props.proviceCode)}
      nameOf={(city) => city.name}
      chooseBack={props.chooseBack}
    />
  );
}
