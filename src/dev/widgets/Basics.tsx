import { BaseCard, BasicModuleImages, type CardStyles, NetWorkStore, OnceTouch, Toast } from 'orvik-app-basic-module';
import { type DefaultConfig, DefaultEnum, DefaultView } from 'orvik-app-basic-module/list';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Opener, Sample } from '@/dev/Sample';
import { colors } from '@/shell/base/theme';

const defaultViews: Record<string, DefaultConfig> = {
  'no data': { type: DefaultEnum.No_Data },
  'no network': { type: DefaultEnum.No_Network },
  'own texts': {
    type: DefaultEnum.CUSTROM,
    image: BasicModuleImages.default.no_data,
    title: '还没有车辆',
    content: '添加车辆后即可抢单',
    buttonText: '去添加',
    onClick: () => Toast.plain('去添加'),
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
      <Sample title="DefaultView">
        <Opener
          title="go offline or online"
          onPress={() => NetWorkStore.updateConnectStatus(!NetWorkStore.isConnected)}
        />
      </Sample>
      {Object.entries(defaultViews).map(([title, config]) => (
        <Sample key={title} title={title}>
          <DefaultView defaultConfig={config} />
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
