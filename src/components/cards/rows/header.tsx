import { OnceTouch, px2dp, px2sp, Toast } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AutoEndCountdown } from '@/components/cards/AutoEndCountdown';
import { CardStatusColor } from '@/components/cards/CardStatusColor';
import { CardStyles } from '@/components/cards/CardStyles';
import { t } from '@/i18n/I18nManager';
import type { SourceOrderPattern } from '@/model/api';
import { copyText } from '@/platform/clipboard';
import { colors } from '@/shell/base/theme';

interface GoodsTitleProps {
  title?: string;
  orderPattern?: SourceOrderPattern;
}

/** A press copies the title. */
function GoodsTitle({ title = '', orderPattern }: GoodsTitleProps) {
  function copy() {
    Toast.plain(title);
    copyText(title);
  }
  const mark = orderPattern === 'cityDelivery' && (
    <Text style={styles.mark}>{t('labels.cityDelivery' /* 城配 */)}</Text>
  );
  if (!title) return <View style={styles.titleLine}>{mark}</View>;
  return (
    <OnceTouch style={[CardStyles.touchArea, styles.titleLine]} onPress={copy}>
      {mark}
      <Text style={[CardStyles.billCardTitle, styles.title]}>{title}</Text>
    </OnceTouch>
  );
}

interface StatusHeaderProps extends GoodsTitleProps {
  status?: string;
  autoEndTime?: string;
  /** Stand in a line under the title. */
  children?: ReactNode;
}

export const StatusHeader = ({ title, orderPattern, status, autoEndTime, children }: StatusHeaderProps) => (
  <View style={styles.header}>
    <View style={styles.left}>
      <GoodsTitle title={title} orderPattern={orderPattern} />
      <View style={styles.texts}>{children}</View>
    </View>
    <View style={styles.right}>
      {status ? (
        <Text style={[styles.status, { color: CardStatusColor.handleStatusColor(status) }]}>{status}</Text>
      ) : null}
      {autoEndTime ? <AutoEndCountdown autoEndTime={autoEndTime} /> : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', columnGap: px2dp(8), marginBottom: px2dp(8) },
  left: { flex: 1 },
  right: { maxWidth: '45%', alignItems: 'flex-end', rowGap: px2dp(4) },
  titleLine: { flexDirection: 'row', alignSelf: 'flex-start', alignItems: 'center', minWidth: 44, maxWidth: '100%' },
  title: { flexShrink: 1 },
  mark: {
    flexShrink: 0,
    marginRight: px2dp(4),
    paddingHorizontal: px2dp(3),
    borderRadius: 3,
    overflow: 'hidden',
    backgroundColor: colors.theme,
    fontSize: px2sp(10),
    color: '#fff',
  },
  texts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: px2dp(8), marginTop: px2dp(3) },
  status: { textAlign: 'right', fontSize: px2sp(14), fontWeight: 'bold' },
});
