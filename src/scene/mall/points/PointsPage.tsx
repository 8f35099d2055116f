import { observer } from 'mobx-react-lite';
import { px2dp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { Page, type PageProps } from '@/components/Page';
import { barOnTheme, type TitleBarProps } from '@/components/TitleBar';
import { Coin, largeFigure } from '@/scene/mall/parts';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors, textStyles } from '@/shell/base/theme';
import { PointsStore } from './PointsStore';

interface PointsPageProps extends Pick<PageProps, 'isScrolled' | 'bottom' | 'children'> {
  /** A press on its right title opens the list of goods. */
  titleBar: TitleBarProps;
  picture: ImageSourcePropType;
  label: string;
  /** Shown below the points. */
  note?: string;
  /** Shown beside the points, at the right. */
  link: ReactNode;
}

/** A page that begins with the driver's points. */
export const PointsPage = observer(({ titleBar, picture, label, note, link, children, ...page }: PointsPageProps) => (
  <Page
    {...page}
    picture={{ source: picture, height: AppGlobal.StatusBarHeight + px2dp(200) }}
    titleBar={{ ...barOnTheme, ...titleBar, onRight: () => Actions.push('MoreShop') }}
  >
    <View style={styles.head}>
      <View style={styles.figures}>
        <Text style={[textStyles.body, styles.ink]}>{label}</Text>
        <View style={styles.score}>
          <Text style={[largeFigure, styles.ink]} testID="score">
            {PointsStore.score}
          </Text>
          <Coin ink={colors.onTheme} />
        </View>
        {note ? <Text style={[textStyles.body, styles.ink]}>{note}</Text> : null}
      </View>
      {link}
    </View>
    {children}
  </Page>
));

const styles = StyleSheet.create({
  ink: { color: colors.onTheme },
  head: { flexDirection: 'row', alignItems: 'center', padding: space.l },
  figures: { flex: 1, rowGap: space.xs },
  score: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, minHeight: px2dp(40) },
});
