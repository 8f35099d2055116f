import { Picture, px2dp } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { getBankIconUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';

/** The logo of the bank whose icon id a card or a withdrawal names. Without an id, a picture for any bank. */
export const BankLogo = ({ icon }: { icon: string | undefined }) => (
  <Picture
    source={icon ? { uri: getBankIconUrl(icon) } : Images.new_bank_icon}
    style={styles.logo}
    resizeMode="contain"
  />
);

const styles = StyleSheet.create({ logo: { width: px2dp(32), height: px2dp(32), alignSelf: 'center' } });
