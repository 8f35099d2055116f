import { RowType } from 'orvik-app-basic-module';
import {
  type PickedTime,
  PickerTime,
  type PickerTimeProps,
  restartFollowing,
  useWheelSheet,
} from 'orvik-app-basic-module/wheel';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Opener, Sample } from '@/dev/Sample';
import { colors } from '@/shell/base/theme';

const shippers = ['华北煤炭运销集团有限公司石家庄分公司', '河北钢铁', '河北钢铁', '唐山港务', '邯郸水泥'];
const provinces = [
  { name: '河北省', cities: ['石家庄市', '唐山市', '秦皇岛市'] },
  { name: '山西省', cities: ['太原市', '大同市'] },
  { name: '内蒙古自治区', cities: ['呼和浩特市', '包头市', '鄂尔多斯市'] },
];

const timeRows: Record<string, PickerTimeProps> = {
  'day, clearable': { select: '2024-01-31', endView: true },
  empty: { placeholder: '请选择注册日期' },
  month: { timeType: 'm', select: ['2024', '03'] },
  'seconds, as a text': { timeType: 's', select: '2024-03-05 08:30:00', format: 'YY-MM-DD HH:mm:SS' },
  bounded: {
    select: '2024-03-05',
    startTime: [2024, 2, 10],
    startTimeTips: '装货时间',
    endTime: [2024, 4, 20],
    endTimeTips: '签收时间',
  },
  'long term': { select: '2031-06-18', showLongTerm: true, certificateStatus: 'ExpiringSoon' },
  'expired, read only': { select: '2020-06-18', showLongTerm: true, editable: false, certificateStatus: 'Expired' },
  'plain day, 5 years ahead': { rowType: RowType.RowDate, futureTime: 5, placeholder: '请选择日期' },
};

export default function Wheels() {
  const openSheet = useWheelSheet();
  const [reported, report] = useState<unknown>();
  const openShippers = () =>
    openSheet({
      title: '请选择托运人',
      positions: [0],
      columnsAt: () => [{ label: '托运人', items: shippers }],
      onConfirm: report,
    });
  const openCities = () =>
    openSheet({
      title: '省市',
      positions: [0, 1],
      columnsAt: ([province = 0]) => [
        { label: '省', items: provinces.map(({ name }) => name) },
        { label: '市', items: provinces[province]?.cities ?? [] },
      ],
      settle: restartFollowing,
      onConfirm: report,
    });
  return (
    <ScrollView>
      <Sample title="reported">
        <Text style={styles.row} testID="reported">
          {JSON.stringify(reported) ?? '-'}
        </Text>
      </Sample>
      <Sample title="sheet of wheels">
        <Opener title="one column" onPress={openShippers} />
        <Opener title="columns that depend on each other" onPress={openCities} />
      </Sample>
      {Object.entries(timeRows).map(([title, props]) => (
        <Sample key={title} title={title}>
          <TimeRow {...props} onChange={report} />
        </Sample>
      ))}
    </ScrollView>
  );
}

function TimeRow({ select: first, onChange, ...props }: PickerTimeProps) {
  const [select, setSelect] = useState(first);
  const change = (time: PickedTime) => {
    setSelect(time);
    onChange?.(time);
  };
  return (
    <View style={styles.row}>
      <PickerTime rowType={RowType.ComTimesPicker} {...props} select={select} onChange={change} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, borderBottomWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
});
