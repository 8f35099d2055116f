import { action, observable, reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { OutlinedButton, space } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { getVideoUrl } from '@/net/fileLinks';
import { AuthApi } from '@/net/services';
import { VideoPlayer } from '@/platform/videoPlayer';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { DateHelper } from '@/shell/helpers/DateHelper';
import { Lesson } from './Lesson';
import { PlayMark } from './PlayMark';

export default class VideoDetail extends BasePage<SceneProps<'VideoDetail'>> {
  @observable private accessor isVerticalScreen = true;

  private readonly lesson = new Lesson(this.props.duration, (duration) =>
    AuthApi.getLearnCenterService().driverLearnRecord({ id: this.props.id, duration }),
  );

  override initData() {
    this.disposeOnUnmount(
      reaction(
        () => this.isVisible,
        (isVisible) => isVisible || this.lesson.pause(),
      ),
    );
  }

  override clearData() {
    if (this.lesson.seconds > 0) this.props.onLeave?.(this.lesson.seconds);
    void this.lesson.close().then((hasWatched) => hasWatched && this.props.callBack?.());
  }

  @action private readonly switchOrientation = () => {
    this.isVerticalScreen = !this.isVerticalScreen;
  };

  override renderView() {
    const { title, videoUrl } = this.props;
    return (
      <Page
        titleBar={{ title, rightTitle: t('VideoDetail.row202' /* 横竖屏切换 */), onRight: this.switchOrientation }}
        background={colors.black}
        isScrolled={false}
      >
        <Turnable isTurned={!this.isVerticalScreen}>
          <Screen lesson={this.lesson} file={videoUrl} />
          <Progress lesson={this.lesson} />
        </Turnable>
      </Page>
    );
  }
}

/** Turns its content within the page; the phone's own orientation stays. */
function Turnable({ isTurned, children }: { isTurned: boolean; children: ReactNode }) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const shift = (height - width) / 2;
  const turned = { width: height, height: width, left: -shift, top: shift };
  return (
    <View style={styles.area} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
      <View style={isTurned ? [styles.turned, turned] : StyleSheet.absoluteFill}>{children}</View>
    </View>
  );
}

const Screen = observer(({ lesson, file }: { lesson: Lesson; file: string }) => {
  const { state, paused } = lesson;
  if (state === 'failed') {
    return (
      <View style={styles.middle}>
        <Text style={styles.text}>{t('labels.videoFailed' /* 视频加载失败 */)}</Text>
        <OutlinedButton text={t('stores.sho_59' /* 重试 */)} onPress={lesson.retry} />
      </View>
    );
  }
  return (
    <>
      <VideoPlayer
        ref={(player) => {
          lesson.player = player;
        }}
        uri={getVideoUrl(file)}
        paused={paused}
        onLoad={lesson.onLoad}
        onProgress={lesson.onProgress}
        onEnd={lesson.onEnd}
        onError={lesson.onError}
        onInterrupt={lesson.pause}
      />
      <Pressable
        role="button"
        aria-label={t(paused ? 'labels.play' /* 播放 */ : 'labels.pause' /* 暂停 */)}
        style={styles.middle}
        onPress={() => (paused ? lesson.play() : lesson.pause())}
      >
        {paused ? (
          <PlayMark size={64} />
        ) : (
          state === 'loading' && <ActivityIndicator size="large" color={colors.white} />
        )}
      </Pressable>
    </>
  );
});

const Progress = observer(({ lesson: { currentTime, videoTotal, videoProgress } }: { lesson: Lesson }) => (
  <View style={styles.progress}>
    <View style={styles.times}>
      <Text style={styles.text} role="timer">
        {DateHelper.formatSecondsToMinutesAndSeconds(currentTime)}
      </Text>
      <Text style={styles.text}>{DateHelper.formatSecondsToMinutesAndSeconds(videoTotal)}</Text>
    </View>
    <View style={styles.bar}>
      <View style={[styles.watched, { width: `${videoProgress * 100}%` }]} />
    </View>
  </View>
));

const styles = StyleSheet.create({
  area: { flex: 1, marginBottom: AppGlobal.SafetyHeight, overflow: 'hidden' },
  turned: { position: 'absolute', transform: [{ rotate: '90deg' }] },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', rowGap: space.l },
  text: { ...textStyles.body, color: colors.white },
  progress: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
  times: { flexDirection: 'row', justifyContent: 'space-between', padding: space.m },
  bar: { height: 3, backgroundColor: colors.textSoft },
  watched: { height: 3, backgroundColor: colors.theme },
});
