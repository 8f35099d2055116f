import { Picture, px2dp, px2sp, screenHeight, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';

/** Says that there is nothing, on the page's own ground and below whatever stands above it. */
export const EmptyView = ({ title = t('components.emp_13' /* 暂无相关数据 */) }: { title?: string }) => (
  <View style={styles.view}>
    <Picture source={Images.default.no_data} style={styles.picture} resizeMode="contain" aria-hidden />
    <Text style={styles.title}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  view: { flexGrow: 1, alignItems: 'center', rowGap: space.m, paddingTop: screenHeight / 5 },
  picture: { width: px2dp(130), height: px2dp(130) },
  title: { fontSize: px2sp(16), color: colors.textSoft },
});
