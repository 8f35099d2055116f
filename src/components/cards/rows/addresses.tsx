import { OnceTouch, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { CardStyles } from '@/components/cards/CardStyles';
import { t } from '@/i18n/I18nManager';
import type { ViaPoint } from '@/model/api';
import { colors } from '@/shell/base/theme';
import { callTo } from '@/shell/helpers/contact';

interface AddressProps {
  /** Where the goods are unloaded, not loaded. */
  isEnd?: boolean;
  name?: string;
  address?: string;
  /** Stands after the name. */
  note?: string;
  phone?: string;
}

/** The first address, the via points and the last address are rounded so that they read as one block. */
export function Address({ isEnd = false, name, address, note, phone }: AddressProps) {
  const { fontScale } = useWindowDimensions();
  // The dot stands beside the first line of the name, also when that wraps.
  const marginTop = (NAME_LINE * fontScale - DOT) / 2;
  return (
    <View style={[styles.block, isEnd ? styles.last : styles.first]}>
      <View style={styles.line}>
        <View style={styles.place}>
          <View style={[styles.dot, { marginTop, backgroundColor: isEnd ? colors.alert : colors.start }]} />
          <Text style={[CardStyles.billCardSubTitle, styles.name]}>
            {[t(isEnd ? 'components.coo_282_1' /* 卸货: */ : 'components.coo_282_2' /* 提货: */), name, note].join('')}
          </Text>
        </View>
        {phone ? <Phone phone={phone} /> : null}
      </View>
      {address ? <Text style={[CardStyles.billCardContent, styles.indented]}>{address}</Text> : null}
    </View>
  );
}

function Phone({ phone }: { phone: string }) {
  const call = callTo(phone);
  return call ? (
    <OnceTouch style={[CardStyles.touchArea, styles.phone]} onPress={call}>
      <Text style={CardStyles.billCardPhoneNumber}>{phone}</Text>
    </OnceTouch>
  ) : (
    <Text style={[CardStyles.billCardContent, styles.phone]}>{phone}</Text>
  );
}

/** The stops between the two addresses. */
export const ViaPointList = ({ item }: { item?: readonly ViaPoint[] | null }) =>
  item?.length ? (
    <View style={styles.block}>
      {item.map(({ transportViaId, name, address }, position) => (
        <View key={transportViaId ?? position} style={[styles.indented, styles.viaPoint]}>
          <Text style={CardStyles.billCardSubTitle}>{name}</Text>
          <Text style={CardStyles.billCardContent}>{address}</Text>
        </View>
      ))}
    </View>
  ) : null;

const DOT = px2dp(6);
const INDENT = px2dp(12);
const NAME_LINE = px2sp(21);

const styles = StyleSheet.create({
  block: { paddingHorizontal: space.m, backgroundColor: colors.page },
  first: {
    paddingTop: space.m,
    paddingBottom: space.xs,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
  },
  last: {
    paddingTop: space.xs,
    paddingBottom: space.m,
    borderBottomLeftRadius: radius.card,
    borderBottomRightRadius: radius.card,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  place: { flexDirection: 'row', maxWidth: '100%' },
  dot: { width: DOT, height: DOT, marginRight: INDENT - DOT, borderRadius: DOT / 2 },
  name: { flexShrink: 1, lineHeight: NAME_LINE },
  // Below a long name, too, the phone number stands at the right, where the driver's thumb looks for it.
  phone: { marginLeft: 'auto', paddingLeft: INDENT },
  indented: { marginLeft: INDENT },
  viaPoint: { paddingVertical: space.xs },
});
