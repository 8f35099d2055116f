import { Toast } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ComPicker } from '@/components/CommonRow/fields/ComPicker';
import { PickerPlateView } from '@/components/CommonRow/fields/PickerPlateView';
import { PickerRowView, type PickerRowViewProps } from '@/components/CommonRow/fields/PickerRowView';
import { PlateKeyboard } from '@/components/CommonRow/fields/PlateKeyboard';
import { BankPickerProvincialView, PickerProvincialView } from '@/components/CommonRow/fields/regionPickers';
import { Opener, Reported, Sample } from '@/dev/Sample';
import { colors } from '@/shell/base/theme';

const branches = [
  '个体司机',
  404,
  { id: 'lixia', name: '山东鲁运现代智慧物流集团有限公司济南历下分公司' },
  { id: 'licheng', name: '山东鲁运现代智慧物流集团有限公司济南历城分公司' },
];
const contacts = [
  { name: '王建国', contactPhone: '13800000011' },
  { name: '济南顺达运输车队', contactPhone: '13800000012' },
];
const plateTypes = [
  { code: '01', id: 'yellow', name: '大型汽车' },
  { code: '02', id: 'blue', name: '小型汽车' },
];

export default function PickerRows() {
  return (
    <ScrollView>
      <List title="PickerRowView" selectItem={branches} />
      <List title="PickerRowView, with phones" selectItem={contacts} isTwo />
      <List title="PickerRowView, empty" selectItem={[]} />
      <Sample title="ComPicker">
        <Row>
          <ComPicker placeholder="请选择银行名称" callBack={() => Toast.plain('callBack')} />
        </Row>
      </Sample>
      <Region rowType="pickerAddr" />
      <Region rowType="bankAddr" />
      <Region rowType="bankCity" />
      <PlateType />
      <Plate title="PlateKeyboard" />
      <Plate title="PlateKeyboard, trailer" isGua />
    </ScrollView>
  );
}

function List({ title, ...props }: PickerRowViewProps & { title: string }) {
  const [choice, setChoice] = useState<[text: string, index: number]>();
  const [select, select_a] = choice?.[0].split(' ') ?? [];
  return (
    <Sample title={title}>
      <Row>
        <PickerRowView
          {...{ ...props, select, select_a }}
          placeholder="请选择"
          onChange={(...args) => setChoice(args)}
        />
      </Row>
      <Reported value={choice} />
    </Sample>
  );
}

function Region({ rowType }: { rowType: string }) {
  const [choice, setChoice] = useState<object>();
  const Picker = rowType === 'pickerAddr' ? PickerProvincialView : BankPickerProvincialView;
  const select = choice ? Object.values(choice).map(({ name }) => name) : '';
  return (
    <Sample title={rowType}>
      <Row>
        <Picker rowType={rowType} placeholder="请选择地区" select={select} onChange={setChoice} />
      </Row>
      <Reported value={choice} />
    </Sample>
  );
}

function PlateType() {
  const [id, setId] = useState('yellow');
  const color = id === 'yellow' ? '黄色' : '蓝色';
  return (
    <Sample title="PickerPlateView">
      <PickerPlateView editable plateTypeList={plateTypes} color={color} onChange={(_name, id) => setId(id)} />
    </Sample>
  );
}

function Plate({ title, isGua }: { title: string; isGua?: boolean }) {
  const [isShown, setShown] = useState(false);
  const [plate, setPlate] = useState<string[]>();
  const finish = (characters: string[]) => {
    setPlate(characters);
    setShown(false);
  };
  return (
    <Sample title={title}>
      <Opener title="open" onPress={() => setShown(true)} />
      <PlateKeyboard showKeyBord={isShown} isGua={isGua} maxLength={7} callback={finish} />
      <Reported value={plate} />
    </Sample>
  );
}

const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 16, backgroundColor: colors.white },
});
