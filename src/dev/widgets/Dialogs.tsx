import { useModal } from 'orvik-app-basic-module';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput } from 'react-native';
import { type CommonModalConfig, commonModal } from '@/components/buttons/CommonModal';
import { Opener, Reported, Sample } from '@/dev/Sample';
import { type PemoModalConfig, usePemoModal } from '@/shell/modals/PemoModal';

const longText = '请确认货物已全部装车，并且磅单上的重量与实际一致。'.repeat(40);

export default function Dialogs() {
  const { showModal, hideModal } = usePemoModal();
  const buttonModal = useModal();
  const [reported, report] = useState('');
  const asking = { content: '确定要退出登录吗？', onSubmit: () => report('submit'), onCancel: () => report('cancel') };
  const station = { lng: 114.51, lat: 38.04, stationName: '中石化 A&B 加油站' };

  const ofPages: Record<string, PemoModalConfig> = {
    confirm: asking,
    alert: { type: 'alert', content: '您的账号已在其他设备登录' },
    'long text': { title: '装货须知', content: longText },
    'must be answered': { ...asking, hideTitle: true, backdropPressToClose: false, blankBackPress: false },
    'stays open': {
      title: '拒绝原因',
      content: <TextInput style={styles.input} placeholder="请输入原因" autoFocus />,
      btnAutoHide: false,
      onSubmit: () => report('submit'),
      onCancel: hideModal,
    },
    'own buttons': {
      type: 'common',
      content: '请选择运单的处理方式',
      buttons: [
        { text: '稍后', isCancel: true },
        { text: '转单', onClick: () => showModal({ type: 'alert', content: '已转给车队' }) },
        { text: '接单', onClick: () => report('accept') },
      ],
    },
    'custom, at the bottom': { type: 'custom', position: 'bottom', content: '任意内容', modalStyle: styles.sheet },
    map: { type: 'Map', position: 'bottom', modalData: station },
    'map without a position': { type: 'Map', position: 'bottom', modalData: { ...station, lng: 0 } },
  };

  const ofButtons: Record<string, CommonModalConfig> = {
    popup: { ...asking, type: 'popup', title: '运费说明', content: longText.slice(0, 75) },
    tips: { ...asking, type: 'tips', content: '该货源已被抢完' },
    'tips without a message': { type: 'tips', content: undefined },
    custom: { ...asking, type: 'custom', content: <Text style={styles.input}>任意内容</Text> },
  };

  function showOfButton(config: CommonModalConfig) {
    const modal = commonModal(config);
    if (modal) buttonModal.show(modal);
  }

  return (
    <ScrollView>
      <Reported value={reported} />
      <Sample title="PemoModal">
        {Object.entries(ofPages).map(([title, config]) => (
          <Opener key={title} title={title} onPress={() => showModal(config)} />
        ))}
      </Sample>
      <Sample title="CommonModal">
        {Object.entries(ofButtons).map(([title, config]) => (
          <Opener key={title} title={title} onPress={() => showOfButton(config)} />
        ))}
      </Sample>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  input: { padding: 12 },
  sheet: { width: '100%', minHeight: 200, padding: 16 },
});
