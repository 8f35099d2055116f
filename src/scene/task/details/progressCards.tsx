import { OnceTouch, Picture, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { CardStatusColor } from '@/components/cards/CardStatusColor';
import { CardStyles } from '@/components/cards/CardStyles';
import { handleAbnormalCardData, handleCarrierProgressCardData } from '@/components/cards/data/detailCards';
import { DetailCard } from '@/components/DetailCard';
import { InfoRows } from '@/components/InfoRows';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, ExceptionReport, SafetyCheck } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { captioned } from '@/utils/values';

export function WaybillStatusCard({ waybill }: { waybill: ConsignmentDetail }) {
  const { status, publishTime, taskDescribe, carNo, trailerNo } = handleCarrierProgressCardData(waybill);
  return (
    <DetailCard>
      <View style={styles.row}>
        <Picture source={Images.newdriver.way_bill_process_card} style={styles.icon} resizeMode="contain" />
        <View style={styles.fill}>
          <Text style={textStyles.title}>{[carNo, trailerNo].filter(Boolean).join('-')}</Text>
          <View style={[styles.row, styles.statusLine]}>
            <OnceTouch
              style={[CardStyles.touchArea, styles.status]}
              onPress={() => Actions.push('CarrierProgress', { consignmentId: waybill.id })}
            >
              <Text style={[textStyles.body, { color: CardStatusColor.handleStatusColor(status) }]}>{status}</Text>
              <Arrow />
            </OnceTouch>
            <Text style={textStyles.note}>{publishTime}</Text>
          </View>
        </View>
      </View>
      {taskDescribe ? <Text style={styles.description}>{taskDescribe}</Text> : null}
    </DetailCard>
  );
}

/** The first exception; a press shows them all. */
export function AbnormalCard({ reports }: { reports: readonly ExceptionReport[] }) {
  const first = handleAbnormalCardData(reports);
  if (!first) return null;
  return (
    <OnceTouch activeOpacity={0.7} onPress={() => Actions.push('AbnormalPage', { abnormalList: reports })}>
      <DetailCard title={t('components.abn_23' /* 异常信息 */)} corner={<Arrow />}>
        <View style={styles.divider} />
        <InfoRows
          rows={[
            { title: t('components.abn_30' /* 提交时间 */), value: first.submissionTime },
            { title: t('components.abn_34' /* 异常标签 */), value: first.abnormalLabel },
            { title: t('components.abn_38' /* 异常描述 */), value: first.abnormalDescribe },
          ]}
        />
      </DetailCard>
    </OnceTouch>
  );
}

const checkKinds = [
  { kind: 'zhuangChe', heading: 'labels.loadingCheck' /* 装车检查 */, icon: Images.load_icon },
  { kind: 'shouChe', heading: 'labels.releaseCheck' /* 放车检查 */, icon: Images.remove_icon },
] as const;

/** The checks that the shipper's people have made of the vehicle. */
export const SafetyCheckCard = ({ checks }: { checks: readonly SafetyCheck[] }) =>
  checks.length > 0 && (
    <DetailCard title={t('task.tas_308' /* 安全检查 */)}>
      <View style={styles.tiles}>
        {checkKinds.map(({ kind, heading, icon }) => {
          const check = checks.find(({ carEvaluateType }) => carEvaluateType === kind);
          if (!check) return null;
          return (
            <OnceTouch key={kind} style={styles.tile} onPress={() => Actions.push('CarCheckPage', { check })}>
              <View style={styles.row}>
                <Picture source={icon} style={styles.tileIcon} resizeMode="contain" />
                <Text style={textStyles.body}>{t(heading)}</Text>
              </View>
              <Text style={textStyles.note}>{check.inspectTime}</Text>
              <Text style={textStyles.note}>{captioned(t('labels.inspector' /* 检查人： */), check.inspectName)}</Text>
            </OnceTouch>
          );
        })}
      </View>
    </DetailCard>
  );

const inset = { padding: space.m, borderRadius: radius.card, backgroundColor: colors.page };

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  icon: { width: px2dp(38), height: px2dp(38) },
  statusLine: { flexWrap: 'wrap', justifyContent: 'space-between', marginTop: px2dp(2) },
  status: { flexDirection: 'row', alignItems: 'center', columnGap: space.xs },
  description: { ...textStyles.label, ...inset, marginTop: space.m, overflow: 'hidden' },
  divider: { height: 1, marginVertical: space.xs, backgroundColor: colors.separator },
  tiles: { flexDirection: 'row', justifyContent: 'space-between', marginTop: space.s },
  tile: { ...inset, width: '48.5%', rowGap: space.xs },
  tileIcon: { width: px2dp(20), height: px2dp(20) },
});
