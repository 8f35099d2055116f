import { observer } from 'mobx-react-lite';
import { BasicModuleImages, NetWorkStore, StateView } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';

export enum EmptyStateEnum {
  No_Network,
  No_Data,
  No_Bill_Data,
  No_Message,
  No_Entrust_Data,
  No_Find_Data,
}

const states = {
  [EmptyStateEnum.No_Network]: {
    image: BasicModuleImages.default.no_network,
    title: 'ReceiptPage.DefaultView.row62' /* 网络异常，请检查网络设置 */,
  },
  [EmptyStateEnum.No_Data]: {
    image: BasicModuleImages.default.no_data,
    title: 'ReceiptPage.DefaultView.row80' /* 暂无数据 */,
  },
  [EmptyStateEnum.No_Bill_Data]: {
    image: Images.default.no_bill_data,
    title: 'ReceiptPage.DefaultView.row90' /* 暂无账单 */,
  },
  [EmptyStateEnum.No_Message]: {
    image: Images.default.no_message,
    title: 'ReceiptPage.DefaultView.row100' /* 暂无消息 */,
  },
  [EmptyStateEnum.No_Entrust_Data]: {
    image: BasicModuleImages.default.no_data,
    title: 'ReceiptPage.DefaultView.row110' /* 暂无委托单据信息 */,
  },
  [EmptyStateEnum.No_Find_Data]: {
    image: BasicModuleImages.default.no_data,
    title: 'ReceiptPage.DefaultView.row120' /* 暂无公开抢单信息 */,
  },
} as const;

const noNetwork = states[EmptyStateEnum.No_Network];

export interface EmptyStateConfig {
  type?: EmptyStateEnum;
  /** Replaces the words that go with the type. */
  title?: string;
  /** Loads again. Only the state without a network has a button for it. */
  onClick?: () => void;
}

/** What a list or a page shows when it is empty. Without a network it always gives that as the reason. */
export const EmptyStateView = observer(({ defaultConfig }: { defaultConfig: EmptyStateConfig }) => {
  const { type, title, onClick } = defaultConfig;
  const state = (NetWorkStore.isConnected && type && states[type]) || noNetwork;
  if (state !== noNetwork) return <StateView picture={state.image} text={title ?? t(state.title)} />;
  const button = onClick && { text: t('ReceiptPage.DefaultView.row65' /* 重新加载 */), onPress: onClick };
  return <StateView picture={state.image} text={t(state.title)} button={button} />;
});
