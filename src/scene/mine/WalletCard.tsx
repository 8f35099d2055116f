import { observer } from 'mobx-react-lite';
import { Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { ButtonFace } from '@/components/buttons/ButtonFace';
import { UITemplateManager } from '@/components/UITemplateManager';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { PayStore } from '@/stores/wallet/PayStore';
import { type WalletView, walletView } from './walletView';

/** The balance or the bank card, or the offer to open a wallet. The template gives its colours. */
export const WalletCard = observer(({ askToBindCard }: { askToBindCard: () => void }) => {
  if (!PayStore.isShowWallet) return null;
  const view = walletView(askToBindCard);
  const { bankBg, bankText } = UITemplateManager.getUITemplate().getBankInfo();
  const note = PayStore.getWalletChangelText;
  return (
    <View style={styles.card} testID="walletCard">
      <Picture source={bankBg} style={styles.ground} />
      <View style={styles.inside}>
        <View style={[styles.row, styles.wrapping]}>
          <View style={styles.content}>
            <Content view={view} bankText={bankText} />
          </View>
          <View style={[styles.row, styles.buttons]}>
            {view.buttons.map(({ text, onPress, look }) => (
              <ButtonFace
                key={text}
                text={text}
                onPress={onPress}
                type={!bankText && look === 'filled' ? 'main' : 'themed'}
                place="card"
                style={styles.button}
              />
            ))}
          </View>
        </View>
        {note ? <Text style={[styles.note, bankText]}>{note}</Text> : null}
      </View>
    </View>
  );
});

function Content({ view, bankText }: { view: WalletView; bankText?: TextStyle }) {
  if (view.mode === 'notOpened') return <Text style={[styles.offer, bankText]}>{view.text}</Text>;
  if (view.mode === 'wallet') {
    return (
      <>
        <Text style={[textStyles.label, bankText]}>{t('labels.walletBalance' /* 钱包余额(元) */)}</Text>
        <Text style={[styles.balance, bankText]}>{view.balance}</Text>
        {view.walletNo ? <Text style={[textStyles.label, bankText]}>{view.walletNo}</Text> : null}
      </>
    );
  }
  return (
    <>
      <View style={styles.row}>
        <Picture source={Images.new_bank_icon} style={styles.bankIcon} />
        <Text style={[styles.bankName, bankText]}>{view.bankName}</Text>
      </View>
      <Text style={[textStyles.body, bankText]}>{view.cardNumber}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: px2dp(100), justifyContent: 'center' },
  inside: { rowGap: space.s, paddingHorizontal: space.l, paddingVertical: space.m },
  ground: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', borderRadius: radius.card },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  // Beside a long balance the buttons wrap to the next line, so that the number itself is never broken.
  wrapping: { flexWrap: 'wrap', rowGap: space.s },
  content: { flexShrink: 1, rowGap: px2dp(2) },
  buttons: { marginLeft: 'auto' },
  offer: { fontSize: px2sp(17), color: colors.textSoft },
  balance: { fontSize: px2sp(24), fontWeight: 'bold', color: colors.text },
  bankIcon: { width: px2dp(24), height: px2dp(24) },
  bankName: { ...textStyles.title, flexShrink: 1 },
  note: { fontSize: px2sp(12), color: colors.textSoft },
  button: { minWidth: 0, borderRadius: radius.round },
});
