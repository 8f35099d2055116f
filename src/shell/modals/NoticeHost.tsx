import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '../base/theme';
import { AgreementStore } from '../settings/AgreementStore';
import { GlobalModalStore } from './notices';
import { PrivacyAgreementModal } from './PrivacyAgreementModal';

GlobalModalStore.register({ name: 'privacy', isDue: () => AgreementStore.isCanShow, View: PrivacyAgreementModal });

/** Draws the notice that is due above every scene. It closes when it is due no longer. */
export const NoticeHost = observer(() => {
  const notice = GlobalModalStore.current;
  if (!notice) return null;
  return (
    <View style={styles.layer}>
      <notice.View />
    </View>
  );
});

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 200,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.backdrop,
  },
});
