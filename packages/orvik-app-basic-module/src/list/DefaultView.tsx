import { observer } from 'mobx-react-lite';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { basicColors } from '../colors';
import { BasicModuleImages, fetchAhead } from '../images';
import { NetWorkStore } from '../NetWorkStore';
import { OutlinedButton } from '../OutlinedButton';
import { Picture } from '../Picture';
import { px2dp, px2sp, radius, space } from '../scale';
import { AppBasicModule } from '../texts';

export enum DefaultEnum {
  No_Network,
  No_Data,
  /** The screen's own picture, texts and button. */
  CUSTROM,
}

export interface DefaultConfig {
  type?: DefaultEnum;
  image?: ImageSourcePropType;
  title?: string;
  /** A second line. */
  content?: string;
  buttonText?: string;
  onClick?: () => void;
}

const pictures = BasicModuleImages.default;

fetchAhead(pictures.no_network);

/** Stands where there is nothing to show. While the phone is offline it says that, whatever its kind. */
export const DefaultView = observer(({ defaultConfig = {} }: { defaultConfig?: DefaultConfig }) => {
  const { image, title, content, buttonText, onClick } = shownFor(defaultConfig);
  return (
    <View style={styles.view}>
      {image !== undefined && <Picture style={styles.picture} source={image} resizeMode="contain" />}
      <Text style={styles.title}>{title}</Text>
      {Boolean(content) && <Text style={styles.content}>{content}</Text>}
      {Boolean(buttonText || onClick) && <OutlinedButton style={styles.button} text={buttonText} onPress={onClick} />}
    </View>
  );
});

function shownFor(config: DefaultConfig): DefaultConfig {
  const texts = AppBasicModule.appData;
  const type = NetWorkStore.isConnected ? config.type : DefaultEnum.No_Network;
  if (type === DefaultEnum.CUSTROM) return config;
  if (type === DefaultEnum.No_Data) return { image: pictures.no_data, title: texts.noDataYet };
  return { image: pictures.no_network, title: texts.networkConnectionFailed, content: texts.checkYourNetwork };
}

const styles = StyleSheet.create({
  view: {
    flexGrow: 1,
    width: '100%',
    padding: space.l,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: basicColors.white,
  },
  picture: { width: px2dp(130), height: px2dp(130) },
  title: { marginTop: space.m, textAlign: 'center', fontSize: px2sp(14), color: basicColors.textSoft },
  content: { marginTop: space.s, textAlign: 'center', fontSize: px2sp(11), color: basicColors.placeholder },
  button: { marginTop: px2dp(32) },
});
