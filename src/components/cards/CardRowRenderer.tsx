import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { type ComponentProps, type ComponentType, memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { Num } from '../../model/api';
import { whiteCard } from '../../shell/base/theme';
import { CardStyles } from './CardStyles';
import { type Conditional, isShown } from './conditions';
import { Address, GoodsAddress } from './rows/addresses';
import { GoodsTitle, StatusHeader } from './rows/header';
import { Remark } from './rows/Remark';
import { BottomGoods, Label } from './rows/tags';

const Line = ({ height = 0, backgroundColor }: { height?: number; backgroundColor?: string }) => (
  <View style={{ height: px2dp(height), backgroundColor }} />
);

const Base = ({ render }: { render?: () => ReactNode }) => render?.();

/** The payload of a row is the properties of its kind's view. */
const rowViews = {
  line: Line,
  goodsTitle: GoodsTitle,
  statusHeader: StatusHeader,
  goodsAddress: GoodsAddress,
  label: Label,
  address: Address,
  bottomGoods: BottomGoods,
  remark: Remark,
  base: Base,
};

type RowKind = keyof typeof rowViews;
type GoodsInfo = readonly (Conditional & { value: Num })[];

/** One row: its kind is the key that holds its payload. */
export type CardRowItem = Conditional &
  ({ [Kind in RowKind]: Record<Kind, ComponentProps<(typeof rowViews)[Kind]>> }[RowKind] | { goodsInfo: GoodsInfo });

export interface CardRowRendererProps {
  datas: readonly CardRowItem[];
  /** The record that conditions are about. */
  source?: object;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A card made of rows. It is no button to screen readers, which would then hide the buttons inside it. */
export const CardRowRenderer = ({ datas, source, onPress, style }: CardRowRendererProps) => (
  <OnceTouch role="article" style={[styles.card, style]} activeOpacity={onPress ? 0.7 : 1} onPress={onPress}>
    <Rows datas={datas} source={source} />
  </OnceTouch>
);

/** Apart from the card, so that a new `onPress` draws no row again. */
const Rows = memo(({ datas, source }: CardRowRendererProps) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: a row is known by its position.
  datas.map((row, position) => isShown(row, source) && <Row key={position} row={row} source={source} />),
);

function Row({ row, source }: { row: CardRowItem; source?: object }) {
  if ('goodsInfo' in row) {
    const values = row.goodsInfo.filter((entry) => isShown(entry, source)).map(({ value }) => value);
    return <Text style={CardStyles.billCardUnit}>{values.join(' · ')}</Text>;
  }
  const kind = Object.keys(row).find((key) => Object.hasOwn(rowViews, key)) as RowKind | undefined;
  if (!kind) return null;
  const RowView = rowViews[kind] as ComponentType<object>;
  return <RowView {...Reflect.get(row, kind)} />;
}

const styles = StyleSheet.create({ card: whiteCard });
