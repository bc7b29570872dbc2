/*
 * Shows a spinner in a window while the status is `loading`. When the window has gone, the status
 * of that moment decides: `success` calls `onSuccess`, anything else calls nothing. Without an
 * `onDismiss` the user can't close it.
 */
import { ActivityIndicator } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '../theme/colors';
import { ModalWindow } from './ModalWindow';

export type LoadingModalStatus = 'idle' | 'loading' | 'success' | 'failure';

type Props = {
  status: LoadingModalStatus;
  /** Runs once the spinner has gone. */
  onSuccess: () => void;
};

/** Covers the page while a write runs. */
export const LoadingModal = ({ status, onSuccess }: Props) => (
  <ModalWindow label={t('Loading')} visible={status === 'loading'} onHidden={() => status === 'success' && onSuccess()}>
    <ActivityIndicator
      accessibilityRole="progressbar"
      accessibilityLabel={t('Loading')}
      size="large"
      color={colorsV2.red100}
    />
  </ModalWindow>
);
