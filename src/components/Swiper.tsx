import { radius, space } from 'orvik-app-basic-module';
import { type ReactElement, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '@/shell/base/theme';

interface SwiperProps {
  slides: readonly ReactElement[];
  height: number;
  /** Milliseconds for which a slide stands before the next one comes. */
  interval: number;
  /** How far the dots stand above the lower edge. */
  dotsBottom?: number;
}

/** Slides side by side in an endless ring, which turns by itself unless a finger holds it. */
export function Swiper({ slides, height, interval, dotsBottom = 16 }: SwiperProps) {
  const scroller = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [place, setPlace] = useState(0);
  const [isHeld, setHeld] = useState(false);
  const isRing = slides.length > 1;
  // Each end has a copy of the slide at the other end. A swipe that arrives at a copy jumps to the slide itself.
  const ring = isRing ? [...slides.slice(-1), ...slides, ...slides.slice(0, 1)] : slides;
  const jumpTo = (slide: number) => scroller.current?.scrollTo({ x: (slide + 1) * width, animated: false });

  useEffect(() => {
    if (!isRing || isHeld) return;
    const timer = setInterval(() => scroller.current?.scrollTo({ x: (place + 2) * width }), interval);
    return () => clearInterval(timer);
  }, [isRing, isHeld, place, width, interval]);

  const follow = (offset: number) => {
    const reached = Math.round(offset / width);
    if (!isRing || !width || Math.abs(offset - reached * width) > 1) return;
    const slide = (reached - 1 + slides.length) % slides.length;
    if (slide !== reached - 1) jumpTo(slide);
    setPlace(slide);
  };

  return (
    <View style={{ height }} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <ScrollView
          ref={scroller}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onContentSizeChange={() => isRing && jumpTo(place)}
          onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
          onTouchStart={() => setHeld(true)}
          onTouchEnd={() => setHeld(false)}
          onTouchCancel={() => setHeld(false)}
          // The touch events are not enough: Android cancels a touch as soon as it has become a drag.
          onScrollBeginDrag={() => setHeld(true)}
          onScrollEndDrag={() => setHeld(false)}
        >
          {ring.map((slide, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two slides stand twice.
            <View key={index} style={{ width, height }} aria-hidden={isRing && index !== place + 1}>
              {slide}
            </View>
          ))}
        </ScrollView>
      )}
      {isRing && (
        <View style={[styles.dots, { bottom: dotsBottom }]}>
          {slides.map(({ key }, index) => (
            <View key={key} style={[styles.dot, index === place && styles.current]} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'none',
  },
  dot: { width: 5, height: 5, margin: space.xs, borderRadius: radius.tag, backgroundColor: 'rgba(0,0,0,0.2)' },
  current: { width: 8, height: 8, backgroundColor: colors.text },
});
