import { act } from 'react';
import { Image, type ImageProps } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { hostColors } from './colors';
import { NetWorkStore } from './NetWorkStore';
import { inThemeColour, Picture } from './Picture';

const pen = inThemeColour({ uri: '/pen.ink.png' });
const ORANGE = '#FFA632';
const BLUE = '#005DFC';

test.each<[string, string, ImageProps, string | undefined]>([
  ['one ink becomes the theme', BLUE, { source: pen }, BLUE],
  ['also through a copy of its source', BLUE, { source: { uri: '/pen.ink.png' } }, BLUE],
  ['it is orange already', ORANGE, { source: pen }, undefined],
  ['several colours stay', BLUE, { source: { uri: '/photo.png' } }, undefined],
  ['a view may want another', BLUE, { source: pen, tintColor: '#fff' }, '#fff'],
])('%s', (_case, theme, props, tint) => {
  hostColors.theme = theme;
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<Picture {...props} />);
  });
  expect(drawn?.root.findByType(Image).props.tintColor).toBe(tint);
});

test.each([
  ['asked for again once the network is back', undefined, 2],
  ["its caller's to deal with, where that wants to", () => {}, 1],
])('a picture that the line has lost is %s', (_case, onError, requests) => {
  jest.useFakeTimers();
  const onLoadStart = jest.fn();
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<Picture source={{ uri: '/photo.png' }} {...{ onLoadStart, onError }} />);
  });
  act(() => {
    NetWorkStore.updateConnectStatus(false);
    drawn?.root.findByType(Image).props.onError();
    jest.runAllTimers();
  });
  expect(onLoadStart).toHaveBeenCalledTimes(1);
  act(() => NetWorkStore.updateConnectStatus(true));
  expect(onLoadStart).toHaveBeenCalledTimes(requests);
});

test('a picture that has taken the place of a lost one is loaded once', () => {
  jest.useFakeTimers();
  const onLoadStart = jest.fn();
  const of = (uri: string) => <Picture source={{ uri }} onLoadStart={onLoadStart} />;
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(of('/example.png'));
  });
  act(() => drawn?.root.findByType(Image).props.onError());
  act(() => drawn?.update(of('/photo.png')));
  act(() => jest.runAllTimers());
  expect(onLoadStart).toHaveBeenCalledTimes(2);
});
