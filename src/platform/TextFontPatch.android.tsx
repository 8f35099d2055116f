/**
 * Some makers of Android phones put in a system font that is wider than the one by which texts are measured, and
 * the last characters are cut off. Naming the empty family gives the measured font. Loading this file installs it.
 */
import type { TextProps } from 'react-native';

const toolkit: typeof import('react-native') = require('react-native');
const SystemText = toolkit.Text;
const measuredFont = { fontFamily: '' };

const Text = (props: TextProps) => <SystemText {...props} style={[measuredFont, props.style]} />;

Object.defineProperty(toolkit, 'Text', { get: () => Text });
