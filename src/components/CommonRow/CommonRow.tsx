import { radius, space } from 'orvik-app-basic-module';
import { useEffect, useImperativeHandle, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AboveKeyboard, aboveFootEdge, Scroller } from '@/components/keyboard';
import { TitleBar } from '@/components/TitleBar';
import { colors } from '@/shell/base/theme';
import { FormEnd, FormFoot, FormRow, FormRows } from './FormRow';
import { FormState, type KeyedRow, keyedRows } from './FormState';
import { labelWidthOf } from './RowFrame';
import { type CommonRowProps, isFootRow } from './rows';

/** Draws a form from its rows and reports each change of a value to its owner, who keeps the values. */
export function CommonRow(props: CommonRowProps) {
  const {
    ref,
    array = [],
    navigation,
    containerStyle,
    formContainerType,
    formContainerStyle,
    isShowRoundedCorners,
  } = props;
  const [form] = useState(() => new FormState(props.runner));
  useLayoutEffect(() => {
    form.props = props;
  });
  useImperativeHandle(ref, () => form, [form]);
  useEffect(() => () => form.dispose(), [form]);

  const isScrolled = formContainerType === 'ScrollView';
  const rows = keyedRows(array);
  const foot = rows.filter(({ row }) => isFootRow(row));
  const groups = groupsOf(rows.filter((keyed) => !foot.includes(keyed)));
  const hasCards = groups.length > 1;
  const isRounded = isShowRoundedCorners && !rows.some(({ row }) => row.isGroup);
  const labelWidth = labelWidthOf(array);

  const draw = (group: KeyedRow[]) =>
    group.map((keyed, index) => {
      const next = group[index + 1]?.row;
      const hasLine = next ? next.rowType !== 'line' : !hasCards && !isRounded;
      return <FormRow key={keyed.key} {...{ keyed, form, labelWidth, hasLine, isRounded }} />;
    });

  const content = groups.map((group, place) => (
    <View
      // biome-ignore lint/suspicious/noArrayIndexKey: a card is known by its place, whichever row begins it.
      key={place}
      style={[styles.group, (hasCards || isShowRoundedCorners) && styles.inset, hasCards && styles.card]}
    >
      {isRounded
        ? runsOf(group).map((run, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a run is known by its place, too.
            <View key={position} style={styles.rounded}>
              {draw(run)}
            </View>
          ))
        : draw(group)}
    </View>
  ));

  // A form that does not scroll may be a part of a page or a sheet, which makes room for the keyboard.
  const Frame = isScrolled ? AboveKeyboard : View;
  return (
    <Frame style={containerStyle} {...(isScrolled && foot.length > 0 && aboveFootEdge)}>
      {navigation && <TitleBar {...navigation} />}
      {isScrolled ? (
        <Scroller
          ref={(view) => {
            form.scrollView = view;
          }}
          style={formContainerStyle}
        >
          <FormRows
            form={form}
            ref={(view) => {
              form.content = view;
            }}
            style={styles.scrolled}
          >
            {content}
            <FormEnd rows={foot} />
          </FormRows>
        </Scroller>
      ) : (
        <FormRows form={form} style={formContainerStyle}>
          {content}
        </FormRows>
      )}
      {foot.length > 0 && <FormFoot rows={foot} form={form} />}
    </Frame>
  );
}

function groupsOf(rows: readonly KeyedRow[]) {
  const groups: KeyedRow[][] = [];
  for (const keyed of rows) {
    if (keyed.row.isGroup || groups.length === 0) groups.push([]);
    groups.at(-1)?.push(keyed);
  }
  return groups;
}

/** The rows between two gaps share their rounded corners: if each row had its own, they would notch the card's side. */
function runsOf(rows: readonly KeyedRow[]) {
  const runs: KeyedRow[][] = [[]];
  for (const keyed of rows) {
    if (keyed.row.rowType === 'line') runs.push([keyed], []);
    else runs.at(-1)?.push(keyed);
  }
  return runs;
}

const styles = StyleSheet.create({
  scrolled: { paddingBottom: space.l },
  group: { marginTop: space.s },
  inset: { marginHorizontal: space.l, borderRadius: radius.card, overflow: 'hidden' },
  rounded: { borderRadius: radius.card, overflow: 'hidden' },
  card: { backgroundColor: colors.white },
});
