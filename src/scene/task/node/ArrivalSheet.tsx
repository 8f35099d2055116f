import { observer } from 'mobx-react-lite';
import { t } from '@/i18n/I18nManager';
import { inBackground } from '@/shell/base/background';
import { usePemoModal } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import { photoRule } from '@/stores/waybill/nodes';
import { passes } from './checks';
import { openLoading } from './LoadingSheet';
import { NodeDraft } from './NodeDraft';
import type { NodeHost } from './NodeHost';
import { NodeImageView } from './NodeImageView';
import type { NodePhotos } from './NodePhotos';
import { NodeSheet, showSheet } from './NodeSheet';
import { type Entry, submissionOf } from './NodeSubmission';
import { arriveLoadingPost, arriveStationPost } from './nodePosts';

interface ArrivalProps {
  host: NodeHost;
  photos: NodePhotos;
  submit: () => void;
}

const ArriveLoadingSheet = observer(({ host, photos, submit }: ArrivalProps) => (
  <NodeSheet host={host} buttons={[{ text: t('ArriveLoadingPointModal.row116' /* 到装货点 */), onClick: submit }]}>
    <NodeImageView
      isTitleCenter
      title={t('ArriveLoadingPointModal.row107' /* 上传装货现场图片 */)}
      photos={photos}
      rule={photoRule(host.waybill, host.node)}
      tips={[settings.goingLoadNode_UploadNotes]}
    />
  </NodeSheet>
));

const ArriveStationSheet = observer(({ host, photos, submit }: ArrivalProps) => {
  const { showModal } = usePemoModal();
  const { isModifyTransportInfo, arrivedNode_UploadNotes } = settings;
  const ask = () =>
    showModal({
      title: t('ArriveStationModal.row48' /* 提示 */),
      content: t('ArriveStationModal.row49' /* 到达目的地才可以点击到站哟 */),
      cancelText: t('ArriveStationModal.row52' /* 取消 */),
      submitText: t('ArriveStationModal.row56' /* 确定 */),
      blankBackPress: false,
      onSubmit: submit,
    });
  const correct = {
    text: t('ArriveStationModal.row106' /* 补传图片 */),
    onClick: () => openLoading(host, 'correction'),
  };
  const confirm = { text: t('ArriveStationModal.row115' /* 确认 */), onClick: ask };
  return (
    <NodeSheet host={host} buttons={isModifyTransportInfo ? [correct, confirm] : [confirm]}>
      <NodeImageView
        isTitleCenter
        title={t('ArriveStationModal.row94' /* 上传到站现场图片 */)}
        photos={photos}
        rule={photoRule(host.waybill, host.node)}
        tips={[
          arrivedNode_UploadNotes,
          t('ArriveLoadingPointModal.NodeImageView.row52' /* 请确保车载北斗定位设备开启 */),
        ]}
      />
    </NodeSheet>
  );
});

const arrivals = {
  arriveLoading: { View: ArriveLoadingSheet, post: arriveLoadingPost, stage: 'loadable' },
  arriveStation: { View: ArriveStationSheet, post: arriveStationPost, stage: 'arrived' },
} as const;

/** An arrival has only photos. Where the operator wants none, it is posted at once. */
export function openArrival(host: NodeHost, kind: keyof typeof arrivals) {
  const { View, post, stage } = arrivals[kind];
  // Read from the host at each press: after a refusal `host.waybill` is a newer record.
  const rule = () => photoRule(host.waybill, host.node);
  const submit = (entry: Entry) => void submissionOf(host.waybill).submit(entry);
  if (rule().skipsSheet) return submit({ post: () => post(host.waybill, '') });
  inBackground(NodeDraft.of(host.waybill, host.node), (draft) => {
    const photos = draft.photosOf({ waybill: host.waybill, stage, deletesAtOnce: true });
    const entry = {
      post: () => (passes(photos.faultBy(rule())) ? post(host.waybill, photos.attachs) : undefined),
      whenRecorded: () => draft.discard(),
    };
    showSheet(host, <View host={host} photos={photos} submit={() => submit(entry)} />);
  });
}
