/*
 * Contains a render error within one list row and reports it, so the other rows stay usable. The
 * failure flag belongs to a row object: React derives the state from the props before each render,
 * and a different object clears the flag.
 */
import {Component, type ReactNode} from 'react';

import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {reportError} from '@/utils/reportError';

import {styles} from './lists.styles';

type Props = {row: object; children: ReactNode};
type State = {row?: object; hasFailed: boolean};

/** Replaces a row that fails to render with an error message. Retries when the row's data changes. */
export class RowErrorBoundary extends Component<Props, State> {
  override state: State = {hasFailed: false};

  static getDerivedStateFromError = () => ({hasFailed: true});

  /**
   * Compares by identity, so a new object with equal content also triggers a retry. After an error
   * the row is still the same, so the flag survives.
   */
  static getDerivedStateFromProps = ({row}: Props, state: State) =>
    row === state.row ? null : {row, hasFailed: false};

  override componentDidCatch(cause: unknown) {
    reportError(cause);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return <Text style={styles.failedRow}>{t('errorMessaging.default.title')}</Text>;
  }
}
