import { StyleSheet } from 'react-native';
import { ButtonStyles } from '@/components/buttons/ButtonStyles';
import { CardButton, type CardButtonProps } from '@/components/buttons/CardButton';
import { colors } from '@/shell/base/theme';

/** With it a fleet's leader hands goods to one of his drivers. */
export const TransferButton = (props: Pick<CardButtonProps, 'text' | 'onClick'>) => (
  <CardButton {...props} style={styles.button} textStyle={ButtonStyles.minAuxiliaryText} />
);

const styles = StyleSheet.create({ button: { borderColor: colors.themePale, backgroundColor: colors.themePale } });
