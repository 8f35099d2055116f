/**
 * Some makers of Android phones draw a text without a font family in a wider font than it was measured in, and its last
 * characters are cut off. One that names a family is measured and drawn alike. Loading this file installs it.
 */
import type { TextProps } from 'react-native';

const toolkit: typeof import('react-native') = require('react-native');
const SystemText = toolkit.Text;
const measuredFont = { fontFamily: 'sans-serif' };

const Text = (props: TextProps) => <SystemText {...props} style={[measuredFont, props.style]} />;

Object.defineProperty(toolkit, 'Text', { get: () => Text });
