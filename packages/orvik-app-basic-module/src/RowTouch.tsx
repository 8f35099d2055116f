import { createContext, type Ref, useContext, useImperativeHandle, useRef } from 'react';
import { Keyboard } from 'react-native';
import { BOUNCE_TIME, OnceTouch, type OnceTouchProps } from './OnceTouch';

type Press = (() => void) | undefined;

const FieldPress = createContext<Ref<Press>>(null);

/**
 * A row with one field or one box to tick: a press beside the row's controls, on its label or its arrow, is one on that.
 * A row without either closes a phone's keyboard, as the rest of the page does.
 */
export function RowTouch(props: OnceTouchProps) {
  const field = useRef<Press>(undefined);
  return (
    <FieldPress value={field}>
      <OnceTouch
        {...props}
        // Screen readers and keys have the field itself.
        accessible={false}
        accessibilityRole="none"
        tabIndex={-1}
        activeOpacity={1}
        onceTouchTime={BOUNCE_TIME}
        onPress={() => (field.current ?? Keyboard.dismiss)()}
      />
    </FieldPress>
  );
}

/** Tells the `RowTouch` around a field what a press on the field does. */
export const useRowPress = (press: Press) => useImperativeHandle(useContext(FieldPress), () => press);
