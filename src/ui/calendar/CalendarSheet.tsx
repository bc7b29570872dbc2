/*
 * Puts its children into a modal window at the lower edge of the screen. Whether it is visible is
 * up to the owner: a dismissal only calls `onClose`, which has to turn `isVisible` off.
 */
import { type ReactNode, useContext } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ModalWindow } from '../modals/ModalWindow';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props = {
  /** What the screen reader calls it. */
  label: string;
  isVisible: boolean;
  onClose: () => void;
  children: ReactNode;
};

/** A white sheet at the lower edge, for a calendar. A press beside it closes it. */
export const CalendarSheet = ({ label, isVisible, onClose, children }: Props) => {
  // Keeps the last week clear of the system's bar at the lower edge: a padding of 12 and an inset
  // of 34 make 46. Without a provider the context is null, and the padding stands alone.
  const paddingBottom = PADDING + (useContext(SafeAreaInsetsContext)?.bottom ?? 0);
  return (
    <ModalWindow entrance="slide" label={label} onDismiss={onClose} style={styles.lowerEdge} visible={isVisible}>
      <ScrollView bounces={false} contentContainerStyle={{ paddingBottom }} style={styles.panel}>
        {children}
      </ScrollView>
    </ModalWindow>
  );
};

const PADDING = getResponsiveValue(12);

/**
 * A ScrollView grows by default; `flexGrow: 0` keeps the panel as high as its content.
 */
const styles = StyleSheet.create({
  lowerEdge: { justifyContent: 'flex-end', paddingHorizontal: 0, paddingBottom: 0 },
  panel: {
    flexGrow: 0,
    paddingHorizontal: PADDING,
    paddingTop: PADDING,
    borderTopLeftRadius: getResponsiveValue(12),
    borderTopRightRadius: getResponsiveValue(12),
    backgroundColor: colors.white,
  },
});
