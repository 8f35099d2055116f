import { act, type ReactElement } from 'react';
import { Image, type ImageProps, Platform } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { hostColors } from './colors';
import { NetWorkStore } from './NetWorkStore';
import { inThemeColour, Picture } from './Picture';

const pen = inThemeColour({ uri: '/pen.ink.png' });
const ORANGE = '#FFA632';
const BLUE = '#005DFC';

function draw(picture: ReactElement) {
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(picture);
  });
  const image = () => drawn?.root.findByType(Image).props as ImageProps;
  return { image, lose: () => image().onError?.({} as never), redraw: (other: ReactElement) => drawn?.update(other) };
}

test.each<[string, string, ImageProps, string | undefined]>([
  ['one ink becomes the theme', BLUE, { source: pen }, BLUE],
  ['also through a copy of its source', BLUE, { source: { uri: '/pen.ink.png' } }, BLUE],
  ['it is orange already', ORANGE, { source: pen }, undefined],
  ['several colours stay', BLUE, { source: { uri: '/photo.png' } }, undefined],
  ['a view may want another', BLUE, { source: pen, tintColor: '#fff' }, '#fff'],
])('%s', (_case, theme, props, tint) => {
  hostColors.theme = theme;
  expect(draw(<Picture {...props} />).image().tintColor).toBe(tint);
});

describe('a picture that the line has lost', () => {
  const onLoadStart = jest.fn();
  const of = (uri: string, onError?: () => void) => <Picture source={{ uri }} {...{ onLoadStart, onError }} />;

  beforeEach(() => {
    jest.useFakeTimers();
    onLoadStart.mockReset();
  });

  test.each([
    ['is asked for again once the network is back', 'web', undefined, 2],
    ['is asked for again on a phone, too', 'android', undefined, 2],
    ["is its caller's to deal with, where that wants to", 'web', () => {}, 1],
  ] as const)('%s', (_case, system, onError, requests) => {
    jest.replaceProperty(Platform, 'OS', system);
    const { lose } = draw(of('/photo.png', onError));
    act(() => {
      NetWorkStore.updateConnectStatus(false);
      lose();
      jest.runAllTimers();
    });
    expect(onLoadStart).toHaveBeenCalledTimes(1);
    act(() => NetWorkStore.updateConnectStatus(true));
    expect(onLoadStart).toHaveBeenCalledTimes(requests);
  });

  test('costs little when it does not exist', () => {
    const { lose } = draw(of('/photo.png'));
    const anHourLater = Date.now() + 3_600_000;
    while (Date.now() < anHourLater) {
      act(lose);
      act(() => jest.runOnlyPendingTimers());
    }
    expect(onLoadStart).toHaveBeenCalledTimes(12);
  });

  test('does not make the one in its place load twice', () => {
    const { lose, redraw } = draw(of('/example.png'));
    act(lose);
    act(() => redraw(of('/photo.png')));
    act(() => jest.runAllTimers());
    expect(onLoadStart).toHaveBeenCalledTimes(2);
  });
});
