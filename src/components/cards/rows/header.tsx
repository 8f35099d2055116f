import { OnceTouch, px2sp, radius, space, Toast } from 'orvik-app-basic-module';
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
    <View style={styles.top}>
      <GoodsTitle title={title} orderPattern={orderPattern} />
      {status ? (
        <Text style={[styles.status, { color: CardStatusColor.handleStatusColor(status) }]}>{status}</Text>
      ) : null}
      {autoEndTime ? <AutoEndCountdown autoEndTime={autoEndTime} /> : null}
    </View>
    <View style={styles.texts}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  header: { marginBottom: space.s },
  // What finds no room beside a long title goes below it.
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  titleLine: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    minWidth: 44,
    maxWidth: '100%',
  },
  title: { flexShrink: 1 },
  mark: {
    flexShrink: 0,
    marginRight: space.xs,
    paddingHorizontal: space.xs,
    borderRadius: radius.tag,
    overflow: 'hidden',
    backgroundColor: colors.theme,
    fontSize: px2sp(12),
    color: colors.onTheme,
  },
  texts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.s },
  status: { marginLeft: 'auto', fontSize: px2sp(15), fontWeight: 'bold' },
});
