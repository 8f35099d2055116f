import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/I18nManager';
import type { Num, ViaPoint } from '../../../model/api';
import { colors } from '../../../shell/base/theme';
import { nativeCall } from '../../../shell/helpers/contact';
import { CardStyles } from '../CardStyles';

export interface AddressValue {
  /** "end" where the goods are unloaded; anything else is where they are loaded. */
  type?: string;
  addrName?: string;
  addr?: string;
  phone?: string;
  /** From the driver to where the goods are loaded. */
  pickupDistance?: Num;
  weight?: string;
}

/** The first address, the via points and the last address are rounded so that they read as one block. */
export function Address({ value: { type, addrName, addr, phone, pickupDistance, weight } }: { value: AddressValue }) {
  const isEnd = type === 'end';
  const distance = !isEnd && pickupDistance ? `(${t('components.coo_284')}${pickupDistance})` : '';
  return (
    <View style={[styles.block, isEnd ? styles.last : styles.first]}>
      <View style={styles.line}>
        <View style={styles.place}>
          <View style={[styles.dot, { backgroundColor: isEnd ? colors.alert : colors.start }]} />
          <Text style={[CardStyles.billCardSubTitle, styles.name]}>
            {[t(isEnd ? 'components.coo_282_1' : 'components.coo_282_2'), addrName, weight, distance].join('')}
          </Text>
        </View>
        {Boolean(phone) && (
          <OnceTouch style={[CardStyles.touchArea, styles.phone]} onPress={() => nativeCall(phone)}>
            <Text style={CardStyles.billCardPhoneNumber}>{phone}</Text>
          </OnceTouch>
        )}
      </View>
      {Boolean(addr) && <Text style={[CardStyles.billCardContent, styles.indented]}>{addr}</Text>}
    </View>
  );
}

export const GoodsAddress = ({ value }: { value: { address: readonly AddressValue[] } }) => (
  <View style={styles.stack}>
    {value.address.map((address, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: an address is known by its position.
      <Address key={position} value={address} />
    ))}
  </View>
);

/** The stops between the two addresses. */
export const ViaPointList = ({ item }: { item?: readonly ViaPoint[] | null }) => (
  <View style={styles.block}>
    {item?.map(({ transportViaId, name, address }, position) => (
      <View key={transportViaId ?? position} style={[styles.indented, styles.viaPoint]}>
        <Text style={CardStyles.billCardSubTitle}>{name}</Text>
        <Text style={CardStyles.billCardContent}>{address}</Text>
      </View>
    ))}
  </View>
);

const RADIUS = px2dp(6);
const DOT = px2dp(6);
const INDENT = px2dp(12);

const styles = StyleSheet.create({
  block: { paddingHorizontal: px2dp(10), backgroundColor: colors.page },
  first: { paddingTop: px2dp(10), paddingBottom: px2dp(4), borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  last: {
    paddingTop: px2dp(4),
    paddingBottom: px2dp(10),
    borderBottomLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  place: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  dot: { width: DOT, height: DOT, marginRight: INDENT - DOT, borderRadius: DOT / 2 },
  name: { flexShrink: 1 },
  phone: { paddingLeft: INDENT },
  indented: { marginLeft: INDENT },
  viaPoint: { paddingVertical: px2dp(4) },
  stack: { paddingRight: px2dp(10), borderRightWidth: 1, borderColor: colors.line },
});
