import { StyleSheet, Text } from 'react-native';
import { colors } from '../../shell/base/theme';

/** Marks the place of a view that the form's own page would give. */
export const PageView = ({ name }: { name: string }) => <Text style={styles.place}>{name}</Text>;

const styles = StyleSheet.create({
  place: {
    margin: 8,
    padding: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.placeholder,
    textAlign: 'center',
    color: colors.placeholder,
  },
});
