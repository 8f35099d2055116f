import { createContext, type Ref, useContext, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, Pressable, type ViewProps } from 'react-native';
import { BOUNCE_TIME } from './OnceTouch';
import { throttle } from './throttle';

type Press = (() => void) | undefined;

const FieldPress = createContext<Ref<Press>>(null);

/**
 * A row with one field or one box to tick: a press beside the row's controls, on its label or its arrow, is one on that.
 * A row without either closes a phone's keyboard, as the rest of the page does.
 */
export function RowTouch(props: ViewProps) {
  const field = useRef<Press>(undefined);
  return (
    <FieldPress value={field}>
      {/* Screen readers and keys have the field itself. */}
      <Pressable {...props} accessible={false} tabIndex={-1} onPress={() => (field.current ?? Keyboard.dismiss)()} />
    </FieldPress>
  );
}

/** Tells the `RowTouch` around a field what a press on the field does. A bounce of the finger is no second press. */
export function useRowPress(press: Press, bounceTime = BOUNCE_TIME) {
  const [once] = useState(() => throttle(bounceTime, (latest: () => void) => latest()));
  useImperativeHandle(useContext(FieldPress), () => press && (() => once(press)));
}
