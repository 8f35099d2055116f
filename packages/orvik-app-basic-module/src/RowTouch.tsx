import { createContext, type Ref, useContext, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, Platform, Pressable, type ViewProps } from 'react-native';
import { BOUNCE_TIME } from './OnceTouch';
import { throttle } from './throttle';

type Press = (() => void) | undefined;

const FieldPress = createContext<Ref<Press>>(null);

interface BrowserElement {
  matches(selector: string): boolean;
  closest(selector: string): unknown;
}

/** A browser would take the cursor out of the input at each tap beside it, and a long text would go on at its end. */
const keepingFocus = {
  onMouseDown(event: { target: BrowserElement; currentTarget: BrowserElement; preventDefault(): void }) {
    const { target, currentTarget: row } = event;
    const isBesideControls = target.closest('[tabindex], input, textarea') === row;
    if (isBesideControls && row.matches(':focus-within')) event.preventDefault();
  },
};

/**
 * A row with one field or one box to tick: a press on its label or its arrow counts as one on the field or the box. A
 * row without either closes a phone's keyboard, as the rest of the page does.
 */
export function RowTouch(props: ViewProps) {
  const field = useRef<Press>(undefined);
  return (
    <FieldPress value={field}>
      {/* Screen readers and keys have the field itself. */}
      <Pressable
        {...props}
        {...(Platform.OS === 'web' && keepingFocus)}
        accessible={false}
        tabIndex={-1}
        onPress={() => (field.current ?? Keyboard.dismiss)()}
      />
    </FieldPress>
  );
}

/** Tells the `RowTouch` around a field what a press on the field does. A bounce of the finger is no second press. */
export function useRowPress(press: Press) {
  const [once] = useState(() => throttle(BOUNCE_TIME, (latest: () => void) => latest()));
  useImperativeHandle(useContext(FieldPress), () => press && (() => once(press)));
}
