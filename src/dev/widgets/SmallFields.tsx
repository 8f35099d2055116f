import { Toast } from 'orvik-app-basic-module';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { AgreementRow } from '@/components/CommonRow/fields/AgreementRow';
import { CheckBox, Radio } from '@/components/CommonRow/fields/choices';
import { FormCountdown } from '@/components/CommonRow/fields/FormCountdown';
import { SeparatorLine } from '@/components/CommonRow/fields/SeparatorLine';
import { Switch } from '@/components/CommonRow/fields/Switch';
import { Sample } from '@/dev/Sample';
import { t } from '@/i18n/I18nManager';

const goods = ['煤炭', '钢材', '粮食', '砂石', '日用百货'].map((label, value) => ({ label, value }));

export default function SmallFields() {
  const [isOn, setOn] = useState(false);
  const [one, setOne] = useState(0);
  const [several, setSeveral] = useState([1]);
  return (
    <ScrollView>
      <Sample title="FormCountdown">
        <FormCountdown shouldStartCountdown={() => true} onCountdownOver={() => Toast.plain('over')} />
      </Sample>
      <Sample title="FormCountdown, starts by itself">
        <FormCountdown isAutoCountdown time={120} shouldStartCountdown={() => true} />
      </Sample>
      <Sample title="Switch">
        <Switch label="语音播报" value={isOn} onValueChange={setOn} />
        <Switch label="消息推送" value disabled />
      </Sample>
      <Sample title="Radio">
        <Radio selectItem={goods} select={one} onValueChange={setOne} />
      </Sample>
      <Sample title="CheckBox">
        <CheckBox selectItem={goods} select={several} onValueChange={setSeveral} />
      </Sample>
      <Sample title="SeparatorLine">
        <SeparatorLine thickness={10} />
      </Sample>
      <Sample title="AgreementRow">
        <AgreementRow
          agreementTips={t('register.readAndAgree' /* 我已阅读协议并同意 */)}
          agreementContent={t('register.userRegistrationAgreement' /* 用户注册协议 */)}
          TypeId="registrationAgreement"
          showPrivacyProtocol
          callBack={(hasAgreed) => Toast.plain(String(hasAgreed))}
        />
      </Sample>
    </ScrollView>
  );
}
