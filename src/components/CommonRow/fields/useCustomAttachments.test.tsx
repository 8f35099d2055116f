import { act } from 'react';
import { create } from 'react-test-renderer';
import type { CustomAttachment } from '@/model/api';
import { type AttachmentSetting, useCustomAttachments } from './useCustomAttachments';

const setting = (name: string, isRequired = true) => ({ name, friendlyName: `${name}!`, isRequired });
const entry = (name: string, values = '') => ({ name, friendlyName: `${name}!`, fileName: values && 'a.pdf', values });

type Drawings = ReturnType<typeof useCustomAttachments>[];

function Row({ args, drawings }: { args: Parameters<typeof useCustomAttachments>; drawings: Drawings }) {
  drawings.push(useCustomAttachments(...args));
  return null;
}

function mount(settings: AttachmentSetting[], data: CustomAttachment[]) {
  const onChange = jest.fn();
  const drawings: Drawings = [];
  const row = (data: CustomAttachment[]) => <Row args={[settings, data, onChange]} drawings={drawings} />;
  let root: ReturnType<typeof create>;
  act(() => {
    root = create(row(data));
  });
  return { onChange, drawings, redraw: (data: CustomAttachment[]) => act(() => root.update(row(data))) };
}

test.each([
  ['adds what is required', [setting('a'), setting('b', false)], [], [entry('a')]],
  ['drops an empty entry that is not', [setting('a')], [entry('b'), entry('a', '1')], [entry('a', '1')]],
  ['keeps a file that is not', [setting('a')], [entry('b', '2')], [entry('a'), entry('b', '2')]],
  ['leaves a complete list alone', [setting('a'), setting('b')], [entry('c', '3'), entry('b'), entry('a')], undefined],
  ['leaves all alone while nothing is required', [], [entry('a', '1'), entry('b')], undefined],
])('the list of attachments: %s', (_name, settings, data, reported) => {
  expect(mount(settings, data).onChange.mock.calls).toEqual(reported ? [[reported]] : []);
});

test('a file goes to the entry of its name, in the list as it is when the upload ends', () => {
  const { onChange, drawings, redraw } = mount([setting('a'), setting('b')], [entry('b'), entry('a')]);
  redraw([entry('b', '2'), entry('a')]);
  drawings[0]?.setFile('a', { propertyEnclosureName: 'a.pdf', propertyEnclosure: '1' });
  expect(onChange.mock.calls).toEqual([[[entry('a', '1'), entry('b', '2')]]]);
});
