import { space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CountedTextArea } from '@/components/CountedTextArea';
import { DetailCard } from '@/components/DetailCard';
import { InfoRows } from '@/components/InfoRows';
import { Stars } from '@/components/Stars';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';
import type { EvaluationView } from './evaluationView';

/** The longest text of an opinion, a complaint or a representation. */
const MAX_LENGTH = 150;

interface CardProps {
  title: string;
  evaluation: EvaluationView;
}

/** Keeps the cards of a page off its edges. */
export const Cards = ({ children }: { children: ReactNode }) => <View style={styles.cards}>{children}</View>;

export const ScoresCard = ({ title, evaluation, isBrief }: CardProps & { isBrief?: boolean }) => (
  <DetailCard title={title}>
    {evaluation.starList.map((row, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the platform's titles may repeat.
      <Stars key={position} {...row} />
    ))}
    <InfoRows
      rows={[
        { title: t('task.com_55' /* 其他意见 */), value: evaluation.opinion },
        !isBrief && { title: t('task.com_179' /* 运单判定 */), value: evaluation.findings },
        !isBrief && { title: t('task.com_182' /* 评价总分 */), value: evaluation.total },
      ]}
    />
  </DetailCard>
);

/** What the platform has made of a complaint. */
export const HandlingCard = ({ title, evaluation }: CardProps) => (
  <DetailCard>
    <Text style={styles.handling}>
      {title}
      <Text style={styles.status}>{evaluation.status}</Text>
    </Text>
    <InfoRows rows={[{ title: t('task.com_101' /* 处理原因 */), value: evaluation.reason }]} />
  </DetailCard>
);

/** The driver's answer to a shipper's complaint. */
export const OwnStatementCard = ({ evaluation }: Pick<CardProps, 'evaluation'>) => (
  <DetailCard title={t('task.oth_116' /* 我的申述 */)}>
    <InfoRows
      rows={[
        {
          title: t('task.oth_118' /* 申述理由 */),
          value: evaluation.statement || t('task.oth_119' /* 您未填写申述理由 */),
        },
      ]}
    />
  </DetailCard>
);

interface WritingCardProps {
  title: string;
  placeholder?: string;
  onChangeText(text: string): void;
}

export const WritingCard = ({
  title,
  placeholder = t('task.com_58' /* 您可以在此处填写其他意见 */),
  onChangeText,
}: WritingCardProps) => (
  <DetailCard title={title}>
    <View style={styles.writing}>
      <CountedTextArea placeholder={placeholder} maxLength={MAX_LENGTH} height={140} onChangeText={onChangeText} />
    </View>
  </DetailCard>
);

const styles = StyleSheet.create({
  cards: { padding: space.l, paddingTop: 0 },
  handling: { ...textStyles.title, marginBottom: space.xs },
  status: { color: colors.alert },
  writing: { marginTop: space.s },
});
