import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { colors, colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { selectWriteFailure } from '../machine';

export interface WriteProgress {
  /** Hours are being sent. */
  isSubmitting: boolean;
  /** The sheet is read once more before that. */
  isPreparing: boolean;
}

const CHECK_MS = 1500;

/**
 * Covers the page while hours are sent. The check mark stands only for what the server has taken; what has failed is said.
 * It is no window of its own: a phone shows one at a time, and a question may follow at once.
 */
export const ConfirmationModal = ({ isSubmitting, isPreparing }: WriteProgress) => {
  const failure = useAppSelector(selectWriteFailure);
  const [write, setWrite] = useState({ isSubmitting, isConfirmed: false });
  if (isSubmitting !== write.isSubmitting) {
    setWrite({ isSubmitting, isConfirmed: write.isSubmitting && !failure });
  }
  const { isConfirmed } = write;
  useEffect(() => {
    if (!isConfirmed) return;
    const timer = setTimeout(() => setWrite((last) => ({ ...last, isConfirmed: false })), CHECK_MS);
    return () => clearTimeout(timer);
  }, [isConfirmed]);

  const told = useRef(failure);
  useEffect(() => {
    if (failure && failure !== told.current) {
      notifyFailure(failure, {
        failed: t('Your timesheet was not saved.'),
        unknown: t('Your timesheet may have been saved.'),
        page: t('Timesheets'),
      });
    }
    told.current = failure;
  }, [failure]);

  const isBusy = isSubmitting || isPreparing;
  const liveRegion = useLiveRegion(isConfirmed && !isBusy && t('Saved'));
  if (!isBusy && !isConfirmed) return null;
  return (
    <Animated.View
      accessibilityViewIsModal={isBusy}
      // The check mark holds nobody up.
      pointerEvents={isBusy ? 'auto' : 'none'}
      style={[StyleSheet.absoluteFill, styles.cover, isBusy && styles.busy, appearing]}
    >
      <View style={styles.box}>
        {isBusy ? (
          <ActivityIndicator
            accessibilityRole="progressbar"
            accessibilityLabel={t('Loading')}
            size="large"
            color={colors.red}
          />
        ) : (
          <View accessible {...liveRegion} accessibilityLabel={t('Saved')} accessibilityRole="image">
            <MaterialIcon set={MATERIAL_ICON_SET} name="check-circle" color={colorsV2.green100} size={35} />
          </View>
        )}
      </View>
    </Animated.View>
  );
};

const appearing = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 300,
} as const;

const styles = StyleSheet.create({
  cover: { alignItems: 'center', justifyContent: 'center' },
  busy: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  box: {
    width: getResponsiveValue(100),
    height: getResponsiveValue(100),
    borderRadius: getResponsiveValue(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.25)',
  },
});
