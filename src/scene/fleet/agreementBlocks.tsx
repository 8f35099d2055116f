import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { TickRow, type TickRowProps } from '@/components/TickRow';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { textStyles, whiteCard } from '@/shell/base/theme';
import { ModalEnum, usePemoModal } from '@/shell/modals/PemoModal';
import type { FleetAgreement } from './FleetAgreement';

interface ProofCardProps {
  agreement: FleetAgreement;
  heading?: string;
  note?: string;
}

/** The photo with which a member has backed his application. */
export const ProofCard = observer(({ agreement: { missing, proofId }, heading, note }: ProofCardProps) => (
  <View style={styles.card}>
    {heading ? <Text style={textStyles.title}>{heading}</Text> : null}
    <View style={styles.area}>{missing ? <MissingRecord {...missing} /> : <Proof fileId={proofId} />}</View>
    {note ? <Text style={styles.note}>{note}</Text> : null}
  </View>
));

function Proof({ fileId }: { fileId: string | undefined }) {
  const { showModal } = usePemoModal();
  if (!fileId) {
    return (
      <>
        <Picture source={Images.common.agrement_default} style={styles.placeholder} resizeMode="contain" />
        <Text style={textStyles.label}>{t('car_leader.see_173' /* 司机未上传 */)}</Text>
      </>
    );
  }
  const uri = getNormalImageUrl(fileId);
  return (
    <OnceTouch
      aria-label={t('car_leader.see_175' /* 资金代收证明材料 */)}
      style={StyleSheet.absoluteFill}
      onPress={() => showModal({ type: ModalEnum.EnlargeImg, modalData: uri })}
    >
      <Picture source={{ uri }} style={styles.photo} resizeMode="contain" />
    </OnceTouch>
  );
}

interface AgreementLineProps extends Pick<TickRowProps, 'isTicked' | 'onTick'> {
  title: string;
  /** Makes the title a link. */
  onOpen?: () => void;
}

export function AgreementLine({ title, onOpen, ...tick }: AgreementLineProps) {
  const agreed = t('car_leader.see_180' /* 已阅读并同意 */);
  const name = `《${title}》`;
  return (
    <TickRow {...tick} label={agreed} link={onOpen && { title: name, open: onOpen }}>
      {agreed}
      {!onOpen && <Text style={textStyles.link}>{name}</Text>}
    </TickRow>
  );
}

const styles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l, rowGap: space.m },
  area: { height: px2dp(400), alignItems: 'center', justifyContent: 'center', rowGap: space.m },
  photo: { width: '100%', height: '100%' },
  placeholder: { width: px2dp(130), height: px2dp(130) },
  note: { ...textStyles.note, textAlign: 'center' },
});
