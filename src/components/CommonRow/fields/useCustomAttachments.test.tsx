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
  ['has all that is required', [setting('a'), setting('b', false), setting('c')], [], [entry('a', '1'), entry('c')]],
  ['lacks an empty entry that is not', [setting('a')], [entry('b'), entry('a')], [entry('a', '1')]],
  ['keeps a file that is not', [setting('a')], [entry('b', '2')], [entry('a', '1'), entry('b', '2')]],
])('the list of attachments in which a new file is reported %s', (_name, settings, data, reported) => {
  const { onChange, drawings } = mount(settings, data);
  drawings[0]?.setFile('a', { propertyEnclosureName: 'a.pdf', propertyEnclosure: '1' });
  expect(onChange.mock.calls).toEqual([[reported]]);
});

test('a file goes to the entry of its name, in the list as it is when the upload ends', () => {
  const { onChange, drawings, redraw } = mount([setting('a'), setting('b')], [entry('b'), entry('a')]);
  redraw([entry('b', '2'), entry('a')]);
  drawings[0]?.setFile('a', { propertyEnclosureName: 'a.pdf', propertyEnclosure: '1' });
  expect(onChange.mock.calls).toEqual([[[entry('a', '1'), entry('b', '2')]]]);
});
