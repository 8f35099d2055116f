import {
  BaseCard,
  BasicModuleImages,
  type CardStyles,
  OnceTouch,
  StateView,
  type StateViewProps,
  Toast,
} from 'orvik-app-basic-module';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Opener, Sample } from '@/dev/Sample';
import { colors } from '@/shell/base/theme';

const states: Record<string, StateViewProps> = {
  loading: { isLoading: true },
  empty: {
    picture: BasicModuleImages.default.no_data,
    text: '还没有车辆',
    button: { text: '去添加', onPress: () => Toast.plain('去添加') },
  },
};

export default function Basics() {
  const [presses, setPresses] = useState(0);
  const count = () => setPresses(presses + 1);
  return (
    <ScrollView>
      <Sample title={`OnceTouch, pressed ${presses} times`}>
        <OnceTouch style={styles.row} onPress={count}>
          <Text>once in 1.5 s</Text>
        </OnceTouch>
        <OnceTouch style={styles.row} onPress={count} disable>
          <Text>disabled</Text>
        </OnceTouch>
      </Sample>
      <Sample title="BaseCard and its error view">
        <FragileCard />
      </Sample>
      {Object.entries(states).map(([title, state]) => (
        <Sample key={title} title={`StateView, ${title}`}>
          <StateView {...state} />
        </Sample>
      ))}
    </ScrollView>
  );
}

class FragileCard extends BaseCard {
  defaultStyle() {
    return { text: { padding: 14, color: colors.text, backgroundColor: colors.white } };
  }

  override createStyle() {
    return { text: { color: colors.alert } };
  }

  renderView({ text }: CardStyles) {
    return (
      <>
        <Text style={text}>its own colour, the default spaces</Text>
        <Breaker />
      </>
    );
  }
}

function Breaker() {
  const [isBroken, setBroken] = useState(false);
  if (isBroken) throw new Error('This card was asked to fail.');
  return <Opener title="let the card fail" onPress={() => setBroken(true)} />;
}

const styles = StyleSheet.create({
  row: { padding: 14, borderBottomWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
});
