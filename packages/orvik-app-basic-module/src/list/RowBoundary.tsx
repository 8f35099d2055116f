import type { ErrorInfo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { basicColors } from '../colors';
import { ErrorBoundary } from '../ErrorBoundary';
import { px2sp, radius, space } from '../scale';
import { AppBasicModule } from '../texts';

/**
 * The faults that were reported already. A fault that all rows of a list have would otherwise be reported for each row.
 */
const reported = new Set<string>();

/** When one record cannot be drawn, the others still are. The row is tried again when its record comes anew. */
export class RowBoundary extends ErrorBoundary {
  override componentDidUpdate({ children }: ErrorBoundary['props']) {
    if (this.state.hasError && children !== this.props.children) this.setState({ hasError: false });
  }

  override componentDidCatch(error: unknown, info: ErrorInfo) {
    // Two lists may fail with the same words, but not in the same components.
    const fault = `${String(error)}${info.componentStack}`;
    if (!reported.has(fault)) super.componentDidCatch(error, info);
    reported.add(fault);
  }

  override render() {
    if (!this.state.hasError) return this.props.children;
    return <Text style={styles.apology}>{AppBasicModule.appData.systemError}</Text>;
  }
}

const styles = StyleSheet.create({
  apology: {
    marginTop: space.s,
    padding: space.l,
    borderRadius: radius.card,
    textAlign: 'center',
    fontSize: px2sp(15),
    color: basicColors.placeholder,
    // Some lists begin on a coloured header.
    backgroundColor: basicColors.white,
  },
});
