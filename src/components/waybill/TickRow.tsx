import { OnceTouch, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tick } from '@/components/CommonRow/fields/Tick';
import { textStyles } from '@/shell/base/theme';

/** Where the driver stands with a document. The digits are those of the stored loading form. */
export const TickStatus = { untouched: '0', read: '1', ticked: '2' } as const;

export type TickStatus = (typeof TickStatus)[keyof typeof TickStatus];

/** A tick for a document. Its host keeps the status, so that it outlasts a sheet that makes way for the document. */
export interface DocumentTickProps {
  status: TickStatus;
  onChange: (status: TickStatus) => void;
  /** A sheet lies above every scene: it is asked to go (false) for the document, and to come back (true). */
  callBack?: (isShown: boolean) => void;
}

export const toggled = (status: TickStatus) => (status === TickStatus.ticked ? TickStatus.read : TickStatus.ticked);

export const afterReading = (status: TickStatus) => (status === TickStatus.ticked ? status : TickStatus.read);

export interface TickRowProps {
  /** What screen readers call the box. */
  label: string;
  isTicked?: boolean;
  /** Without it there is no box: the line only says what was agreed to. */
  onTick?: () => void;
  /** The words beside the box. */
  children: ReactNode;
  /** Follows the words. */
  link?: { title: string; open: () => void };
}

/** The line with which the driver agrees to something before he may go on. The words tick the box, too. */
export const TickRow = ({ label, isTicked = false, onTick, children, link }: TickRowProps) => (
  <View style={[styles.row, onTick && styles.ticked]}>
    {onTick && <Tick role="checkbox" label={label} isTicked={isTicked} onPress={onTick} />}
    <Text style={[styles.words, !link && styles.wrapped]} onPress={onTick}>
      {children}
    </Text>
    {link && (
      <OnceTouch role="link" style={styles.link} onPress={link.open}>
        <Text style={textStyles.link}>{link.title}</Text>
      </OnceTouch>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l },
  ticked: { paddingLeft: space.s },
  // A line of text is too low to be hit.
  words: { ...textStyles.label, paddingVertical: space.m },
  wrapped: { flexShrink: 1 },
  link: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
});
