import { Toast } from 'orvik-app-basic-module';
import { CommonList, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ChipPanel, Chips } from '@/components/Chips';
import { CountedTextArea } from '@/components/CountedTextArea';
import { InfoRows } from '@/components/InfoRows';
import { Page } from '@/components/Page';
import { Sheet } from '@/components/Sheet';
import { Stars } from '@/components/Stars';
import { Opener, Sample } from '@/dev/Sample';
import { SatisfactionChips } from '@/scene/message/feedback/SatisfactionChips';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum, usePemoModal } from '@/shell/modals/PemoModal';

const say = (text: string) => () => Toast.plain(text);

const kinds = ['全部', '抢单', '预约', '竞价', '电话预约', '只看本车队常跑线路的货源'].map((title, value) => ({
  title,
  value,
}));

const facts = [
  { title: '货品名称', value: '螺纹钢' },
  { title: '超量赔付倍数', value: 0 },
  { title: '处理时间', value: null },
  { title: '备注', value: '进厂须戴安全帽，装货前联系门卫登记车牌，雨天自备篷布，卸货后带回签收单原件' },
  { title: '优惠金额', value: '12.50', color: colors.alert, icon: Images.common.discount_icon },
  { title: '电话', value: '13800000009', onPress: say('onPress') },
];

const payers = Array.from({ length: 30 }, (_, index) => `第${index + 1}物流有限公司`);

export default function Kit() {
  const { showModal } = usePemoModal();
  const [kind, setKind] = useState(0);
  const [isFiltering, setFiltering] = useState(false);
  const [star, setStar] = useState(3);
  const [opinion, setOpinion] = useState('');
  const filter = (value: number) => {
    setKind(value);
    setFiltering(false);
  };
  const buttons = (
    <ButtonRow>
      <BottomButton text="拒绝" onClick={say('拒绝')} />
      <BottomButton type="main" text="提交" onClick={say(`${star}: ${opinion}`)} />
    </ButtonRow>
  );
  return (
    <>
      <Page background={colors.white} bottom={buttons}>
        <Sample title="Sheet and ChipPanel">
          <Opener title="form" onPress={() => showModal({ type: ModalEnum.Sheet, content: <FormSheet /> })} />
          <Opener
            title="list"
            onPress={() => showModal({ type: ModalEnum.Sheet, content: <ListSheet />, onCancel: say('onCancel') })}
          />
          <Opener title="filter" onPress={() => setFiltering(true)} />
        </Sample>
        <Sample title="Chips">
          <Chips chips={kinds} selected={kind} onSelect={setKind} />
        </Sample>
        <Sample title="Satisfaction; a position in localStorage.sample_driver fixes the choice">
          <SatisfactionChips consignmentId="sample" selectItem={Toast.plain} />
        </Sample>
        <Sample title="Stars">
          <View style={styles.inset}>
            <Stars title="装卸效率" star={star} onChange={setStar} />
            <Stars title="运费结算是否及时" star={4.2} />
            <Stars star={null} />
          </View>
        </Sample>
        <Sample title="InfoRows">
          <View style={styles.inset}>
            <InfoRows rows={facts} />
            <InfoRows rows={facts.slice(3)} align="right" />
          </View>
        </Sample>
        <Sample title="textStyles">
          {Object.entries(textStyles).map(([name, style]) => (
            <Text key={name} style={[style, styles.inset]}>{`运单详情 ${name}`}</Text>
          ))}
        </Sample>
        <Sample title="CountedTextArea">
          <View style={styles.inset}>
            <CountedTextArea placeholder="您可以在此处填写其他意见" maxLength={10} onChangeText={setOpinion} />
          </View>
        </Sample>
      </Page>
      {isFiltering && (
        <ChipPanel top={100} onClose={() => setFiltering(false)}>
          <Chips title="货源类型" chips={kinds} selected={kind} onSelect={filter} />
        </ChipPanel>
      )}
    </>
  );
}

const FormSheet = () => (
  <Sheet bottom={<SubmitButton text="装车" request={() => void Toast.plain('装车')} />}>
    <View style={styles.form}>
      <InfoRows rows={facts} />
      <CountedTextArea placeholder="请输入备注" maxLength={50} onChangeText={() => {}} />
    </View>
  </Sheet>
);

const payerList = new PagedQuery({ request: async () => ({ items: payers }), pageSize: PageSize.whole });

const ListSheet = () => (
  <Sheet title="选择公司" height={500} background={colors.page} isScrolled={false}>
    <CommonList list={payerList} renderItem={({ item }) => <Opener title={item} onPress={say(item)} />} />
  </Sheet>
);

const styles = StyleSheet.create({
  inset: { paddingHorizontal: 16 },
  form: { padding: 16 },
});
