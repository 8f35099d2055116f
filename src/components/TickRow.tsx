import { OnceTouch, RowTouch, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Tick } from '@/components/CommonRow/fields/Tick';
import { textStyles } from '@/shell/base/theme';

export interface TickRowProps {
  /** What screen readers call the box. */
  label: string;
  isTicked?: boolean;
  /** Without it there is no box: the line only says what was agreed to. */
  onTick?: () => void;
  /** The words beside the box. They tick it, too. */
  children: ReactNode;
  /** Follows the words. */
  link?: { title: string; open: () => void };
}

/** The line with which the driver agrees to something before he may go on. */
export const TickRow = ({ label, isTicked = false, onTick, children, link }: TickRowProps) => (
  <RowTouch style={[styles.row, onTick && styles.ticked]}>
    {onTick && <Tick role="checkbox" label={label} isTicked={isTicked} onPress={onTick} />}
    <Text style={[textStyles.label, !link && styles.shrinking]}>{children}</Text>
    {link && (
      <OnceTouch role="link" style={styles.link} onPress={link.open}>
        <Text style={textStyles.link}>{link.title}</Text>
      </OnceTouch>
    )}
  </RowTouch>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l },
  ticked: { paddingLeft: space.s },
  shrinking: { flexShrink: 1 },
  link: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
});
