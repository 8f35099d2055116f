import { Component, type ReactNode } from 'react';
import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { ErrorBoundary } from './ErrorBoundary';
import { hostScenes } from './hostScenes';

export type CardStyles = Record<string, ViewStyle | TextStyle | ImageStyle>;

/** A card whose look a subclass may change field by field, and whose failure stays inside it. */
export abstract class BaseCard<Props = object> extends Component<Props> {
  private styles: CardStyles | undefined;

  abstract defaultStyle(): CardStyles;

  abstract renderView(styles: CardStyles): ReactNode;

  /** The styles that the card was last drawn with. */
  getCurrentStyle() {
    return this.styles;
  }

  /** The fields that differ from the default styles. */
  createStyle(): CardStyles | undefined {
    return {};
  }

  _getFinalStyle() {
    const merged = { ...this.defaultStyle() };
    for (const [name, fields] of Object.entries(this.createStyle() ?? {}))
      merged[name] = { ...merged[name], ...fields };
    return StyleSheet.create(merged);
  }

  override render() {
    this.styles = this._getFinalStyle();
    return <ErrorBoundary pressEvent={hostScenes.toMainScreen}>{this.renderView(this.styles)}</ErrorBoundary>;
  }
}
