import { useReducer, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomButton } from '@/components/buttons/BottomButton';
import { CardButton } from '@/components/buttons/CardButton';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Sheet } from '@/components/Sheet';
import { Opener, Reported, Sample } from '@/dev/Sample';
import { AuthApi } from '@/net/services';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { colors } from '@/shell/base/theme';
import { ModalEnum, usePemoModal } from '@/shell/modals/PemoModal';

let sent = 0;
const lastingRunner = new RequestRunner();

/** The requests go to "DeleteDiskFile", which the platform's switches can slow down or refuse. */
export default function Buttons() {
  const [reported, report] = useReducer((all: string[], event: string) => [...all, event], []);
  const [isFilledIn, setFilledIn] = useState(false);
  const request = () => ({
    loading: '提交中...',
    requestPromise: () => AuthApi.getFileServiceProxyService().deleteDiskFile([`sample-${++sent}`]),
    dealResponse: () => report('answer'),
  });
  const { showModal } = usePemoModal();
  const onlyOnce = () => ({
    ...request(),
    dealNoAnswer: () =>
      AuthApi.getDriverServiceProxyService()
        .getRepeatedCarConfig()
        .then(() => report('asked')),
  });
  const sheet = <Sheet title="运单" bottom={<SubmitButton text="装车" request={onlyOnce} runner={lastingRunner} />} />;
  const impatientGate = (next: () => void) => {
    setTimeout(next, 100);
    setTimeout(next, 600);
  };
  const onClick = () => report('click');
  const content = '确定要提交吗？';
  return (
    <ScrollView>
      <Reported value={reported} />
      <Sample title="SubmitButton">
        <View style={styles.column}>
          <SubmitButton text="提交" request={request} dealCatch={() => report('failure')} />
          <SubmitButton text="先确认" request={request} confirmModalConfig={{ content }} />
          <SubmitButton text="先检查" request={request} isCanRequest={impatientGate} />
          <SubmitButton
            text="自行处理"
            request={request}
            confirmModalConfig={{ type: 'popup', hideTitle: false, content }}
          />
        </View>
      </Sample>
      <Sample title="dealNoAnswer">
        <Opener title="in a sheet" onPress={() => showModal({ type: ModalEnum.Sheet, content: sheet })} />
      </Sample>
      <Sample title="CardButton">
        <View style={[styles.row, styles.card]}>
          <CardButton text="查看" type="themed" onClick={onClick} />
          <CardButton text="拒绝" request={request} />
          <CardButton text="接单" type="main" onClick={onClick} confirmModalConfig={{ content }} />
        </View>
      </Sample>
      <Sample title="disable">
        <Opener title="switch" onPress={() => setFilledIn(!isFilledIn)} />
        <SubmitButton text="提现" disable={!isFilledIn} onClick={onClick} />
      </Sample>
      <Sample title="BottomButton">
        <View style={styles.row}>
          <BottomButton text="转单" onClick={onClick} />
          <BottomButton text="评价" request={request} />
          <BottomButton text="已投诉" disable onClick={onClick} />
          <BottomButton text="签收" type="main" onClick={onClick} />
        </View>
      </Sample>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: 'row', backgroundColor: colors.white },
  card: { justifyContent: 'flex-end', gap: 8, paddingHorizontal: 16 },
});
