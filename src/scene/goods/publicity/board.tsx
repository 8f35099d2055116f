import { px2sp, screenHeight, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Page } from '@/components/Page';
import { Images } from '@/shell/base/Images';
import { textStyles } from '@/shell/base/theme';

/** The two lists of winners: how many days back the platform looks, and what they are called. */
export const publicTypes = {
  today: { recentDays: 0, title: 'components.scr_33' /* 今日任务中选名单公示 */ },
  history: { recentDays: 3, title: 'components.scr_34' /* 历史任务中选名单公示 */ },
} as const;

/** The frame of the board and of its lists. */
export const BoardPage = ({ heading, isScrolled, children }: BoardPageProps) => (
  <Page titleBar={{}} picture={{ source: Images.scram_public_bg, height: screenHeight }} isScrolled={isScrolled}>
    <Text role="heading" style={styles.heading}>
      {heading}
    </Text>
    {children}
  </Page>
);

interface BoardPageProps {
  heading: string;
  isScrolled?: boolean;
  children: ReactNode;
}

const styles = StyleSheet.create({
  heading: { ...textStyles.heading, margin: space.l, fontSize: px2sp(24) },
});
