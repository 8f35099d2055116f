import { observer } from 'mobx-react-lite';
import { fetchAhead, NetWorkStore, OutlinedButton, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';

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
    image: Images.default.no_network,
    title: 'ReceiptPage.DefaultView.row62' /* 网络异常，请检查网络设置 */,
  },
  [EmptyStateEnum.No_Data]: { image: Images.default.no_data, title: 'ReceiptPage.DefaultView.row80' /* 暂无数据 */ },
  [EmptyStateEnum.No_Bill_Data]: {
    image: Images.default.no_bill_data,
    title: 'ReceiptPage.DefaultView.row90' /* 暂无账单 */,
  },
  [EmptyStateEnum.No_Message]: {
    image: Images.default.no_message,
    title: 'ReceiptPage.DefaultView.row100' /* 暂无消息 */,
  },
  [EmptyStateEnum.No_Entrust_Data]: {
    image: Images.default.no_data,
    title: 'ReceiptPage.DefaultView.row110' /* 暂无委托单据信息 */,
  },
  [EmptyStateEnum.No_Find_Data]: {
    image: Images.default.no_data,
    title: 'ReceiptPage.DefaultView.row120' /* 暂无公开抢单信息 */,
  },
} as const;

const noNetwork = states[EmptyStateEnum.No_Network];

fetchAhead(noNetwork.image);

export interface EmptyStateConfig {
  type?: EmptyStateEnum;
  /** Loads again; only the state without a network has the button. */
  onClick?: () => void;
}

/** What a list or a page shows when it has nothing. Without a network that is always the reason. */
export const EmptyStateView = observer(({ defaultConfig: { type, onClick } }: { defaultConfig: EmptyStateConfig }) => {
  const state = (NetWorkStore.isConnected && type && states[type]) || noNetwork;
  return (
    <View style={styles.view}>
      <Picture source={state.image} style={styles.image} resizeMode="contain" aria-hidden />
      <Text style={styles.title}>{t(state.title)}</Text>
      {state === noNetwork && (
        <OutlinedButton
          style={styles.button}
          text={t('ReceiptPage.DefaultView.row65' /* 重新加载 */)}
          onPress={onClick}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  view: {
    flexGrow: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xl,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  image: { width: px2dp(130), height: px2dp(130) },
  title: { marginTop: space.m, textAlign: 'center', fontSize: px2sp(14), color: colors.textSoft },
  button: { marginTop: space.xl },
});
