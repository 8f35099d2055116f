import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { CertificateStatus } from '@/model/AppEnums';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { getStatus } from '@/stores/certification/certificateExpiry';
import { RedDot } from './RedDot';

/** One row. The caller may add fields of its own, since `onPress` gets the whole record. */
export interface CommonCellItem {
  leftIcon?: ImageSourcePropType;
  labelText?: string;
  /** A red dot after the label. */
  showBadge?: boolean;
  certificateStatus?: CertificateStatus;
  statusText?: string;
  statusStyle?: StyleProp<TextStyle>;
  statusViewStyle?: StyleProp<ViewStyle>;
  showRow?: boolean;
  showRightIcon?: boolean;
  onPress?(item: this): void;
  testID?: string;
}

export interface CommonCellProps<Item> {
  containerStyle?: StyleProp<ViewStyle>;
  cellData: readonly Item[];
  /** Called for the rows that have no `onPress` of their own. */
  onPress?(item: Item): void;
}

/** A menu: rows with a label at the left, and a state and an arrow at the right. */
export function CommonCell<Item extends CommonCellItem>(props: CommonCellProps<Item>) {
  const pressOf = (item: Item) => {
    const onPress = item.onPress ?? props.onPress;
    return onPress && (() => onPress(item));
  };
  return (
    <View style={props.containerStyle}>
      {props.cellData.map((item, position) => (
        <Cell key={item.labelText ?? position} item={item} onPress={pressOf(item)} />
      ))}
    </View>
  );
}

function Cell({ item, onPress }: { item: CommonCellItem; onPress?(): void }) {
  const { showRow = true, showRightIcon = true, certificateStatus = CertificateStatus.None } = item;
  if (!showRow) return null;
  const tag = getStatus(certificateStatus);
  const Row = onPress ? OnceTouch : View;
  return (
    <Row style={styles.row} onPress={onPress} testID={item.testID}>
      {item.leftIcon ? <Picture source={item.leftIcon} style={styles.icon} resizeMode="contain" /> : null}
      <View style={styles.texts}>
        <View style={styles.left}>
          <Text style={styles.label}>{item.labelText}</Text>
          {item.showBadge && <RedDot />}
          {tag && <Text style={[styles.tag, { backgroundColor: tag.bgColor }]}>{tag.tips}</Text>}
        </View>
        {Boolean(item.statusText) && (
          <View style={[styles.statusBox, item.statusViewStyle]}>
            <Text style={[styles.status, item.statusStyle]}>{item.statusText}</Text>
          </View>
        )}
      </View>
      {showRightIcon && <Picture source={Images.common.icon_right_arrow} style={styles.arrow} resizeMode="contain" />}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: Math.max(44, px2dp(50)),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderColor: colors.separator,
    backgroundColor: colors.white,
  },
  icon: { width: px2dp(20), height: px2dp(20), marginRight: space.m },
  // A state that finds no room beside the label goes below it.
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  left: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', maxWidth: '100%', columnGap: space.s },
  label: { ...textStyles.body, maxWidth: '100%' },
  tag: {
    paddingHorizontal: space.s,
    paddingVertical: 1,
    borderRadius: radius.card,
    borderBottomLeftRadius: 0,
    overflow: 'hidden',
    fontSize: px2sp(12),
    color: colors.white,
  },
  statusBox: { maxWidth: '100%', marginLeft: 'auto' },
  status: { textAlign: 'right', fontSize: px2sp(15), color: colors.faded },
  arrow: { width: px2dp(14), height: px2dp(14), marginLeft: space.s },
});
