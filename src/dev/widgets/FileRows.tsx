import { useState } from 'react';
import { ScrollView } from 'react-native';
import { DocumentViewer } from '@/components/CommonRow/fields/DocumentViewer';
import { ImagePickerView } from '@/components/CommonRow/fields/ImagePickerView';
import { CustomAttachmentRows, UploadFileRow } from '@/components/CommonRow/fields/UploadFileRow';
import { NO_FILE } from '@/components/CommonRow/fields/useCustomAttachments';
import { Opener, Reported, Sample } from '@/dev/Sample';
import type { CustomAttachment } from '@/model/api';
import { Images } from '@/shell/base/Images';
import type { ImageSlotConfig } from '@/stores/certification/photoTable';

const slots: ImageSlotConfig[] = [
  {
    imageKey: 'idCard',
    bottomTitle: '身份证正面',
    placeHolderImage: Images.newdriver.ic_idcard_front,
    cameraMantleType: 'IDCardFront',
    scope: 'driverRegister',
    ocrConfig: { ocrType: 'IDCardFront', ocrParameter: 0 },
  },
  {
    imageKey: 'licence',
    bottomTitle: '行驶证主页',
    placeHolderImage: Images.newdriver.Driving_license,
    ocrConfig: { ocrType: 'DrivingLicense', isRepeat: true },
  },
];

const settings = [
  { name: 'contract', friendlyName: '挂靠协议', isRequired: true },
  { name: 'insurance', friendlyName: '保险单', isRequired: true },
];

/** In another order than the settings, as a stored record may be. */
const storedAttachments = [
  { name: 'insurance', friendlyName: '保险单', fileName: '保险单.PDF', values: 'pdf-contract' },
  { name: 'contract', friendlyName: '挂靠协议', fileName: '', values: '' },
];

/** Uploads need a driver who is logged in. */
export default function FileRows() {
  return (
    <ScrollView>
      <Certificates />
      <TaskPhotos />
      <Sample title="read only, private">
        <ImagePickerView isEdit={false} isShowTitle={false} imageConfig={slots} privateTips="敏感信息不予展示" />
      </Sample>
      <Documents />
      <Sample title="DocumentViewer">
        <Opener title="a picture" onPress={() => DocumentViewer.openDoc({ fileId: 'pic-vehicle-licence' })} />
        <Opener title="a missing file" onPress={() => DocumentViewer.openDoc({ fileId: 'gone', suffix: 'pdf' })} />
      </Sample>
    </ScrollView>
  );
}

function Certificates() {
  const [ids, setIds] = useState<Record<string, string>>({});
  const [isCard, setCard] = useState(false);
  const [attachments, setAttachments] = useState<CustomAttachment[]>(storedAttachments);
  const [read, setRead] = useState<unknown>();
  return (
    <Sample title="certificates">
      <ImagePickerView
        imageConfig={slots.map((slot) => ({ ...slot, imageUrl: ids[slot.imageKey] }))}
        onChangeImages={(imageKey, id) => setIds({ ...ids, [imageKey]: id })}
        ocrCall={(...fields) => setRead(fields)}
        callBack={({ id }) => setRead(id)}
        isSupportCardZ
        cardZStatus={isCard}
        cardZCallBack={setCard}
        attachmentConfig={settings}
        attachmentData={attachments}
        attachmentChange={setAttachments}
      />
      <Reported value={{ ids, read, attachments }} />
    </Sample>
  );
}

function TaskPhotos() {
  const [images, setImages] = useState(['pic-vehicle-licence']);
  return (
    <Sample title="task">
      <ImagePickerView mode="task" maxLength={3} images={images} onChangeImages={setImages} />
      <Reported value={images} />
    </Sample>
  );
}

function Documents() {
  const [file, setFile] = useState(NO_FILE);
  const [attachments, setAttachments] = useState<CustomAttachment[]>(storedAttachments);
  return (
    <>
      <Sample title="UploadFileRow">
        <UploadFileRow {...file} callBack={setFile} />
        <Reported value={file} />
      </Sample>
      <Sample title="CustomAttachmentRows">
        <CustomAttachmentRows config={settings} data={attachments} callBack={setAttachments} />
      </Sample>
    </>
  );
}
