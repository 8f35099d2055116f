import { act } from 'react';
import { create } from 'react-test-renderer';
import { DeleteBadge } from '@/components/photos/DeleteBadge';
import { ImagePickerView, type ImagePickerViewProps } from './ImagePickerView';

const privateTips = '不可查看';
const imageConfig = [{ imageKey: 'licence', imageUrl: 'file' }];
const attachment = { name: 'a', friendlyName: 'a', fileName: 'a.pdf', values: 'file' };

test.each<[string, ImagePickerViewProps, number]>([
  ['a covered page can be replaced', { imageConfig: [{ imageKey: 'licence', imageUrl: 'file', privateTips }] }, 1],
  ['no page of a covered picker can', { imageConfig, privateTips }, 0],
  ['no free photo can', { mode: 'task', images: ['file'], privateTips }, 0],
  [
    'no attachment can',
    { attachmentConfig: [{ ...attachment, isRequired: true }], attachmentData: [attachment], privateTips },
    0,
  ],
])('where pictures are hidden, %s', async (_, props, badges) => {
  const drawn = await act(async () => create(<ImagePickerView {...props} />));
  expect(drawn.root.findAllByType(DeleteBadge)).toHaveLength(badges);
  act(() => drawn.unmount());
});
