/*
 * Shows a button that opens a modal naming the days about to be filled, and reports the user's
 * consent through `onAccept`. Nothing is filled here: the component holds just the open flag, and
 * the caller does the work for the days it passed in.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { HeaderValue } from '#/ui/redesign/HeaderValue';
import { UniversalBottomModal } from '#/ui/redesign/UniversalBottomModal';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { QuickFill } from '#/ui/timesheet/QuickFill';
import { weekdayFormat } from '../frame/formatters';

type Props = {
  /** As "yyyy-MM-dd". */
  days: readonly string[];
  /**
   * Called without the days, after "Continue Autofill" was pressed; cancelling doesn't call it.
   */
  onAccept: () => void;
};

/**
 * Ten days are still named one by one; from eleven on, the text gives just their number.
 */
const MOST_LISTED = 10;

/** Fills all empty days with what the schedule says, once they were read. */
export const AutoFill = ({ days, onAccept }: Props) => {
  const [isOpen, setIsOpen] = useState(false);
  const isListed = days.length <= MOST_LISTED;
  // Two days share a line, so five days take three lines and the modal grows by three times the
  // responsive 28. Without a list nothing is added to the base height.
  const lines = isListed ? Math.ceil(days.length / 2) : 0;
  return (
    <>
      <QuickFill label={t('Autofill entire schedule')} onPress={() => setIsOpen(true)} />
      <UniversalBottomModal
        baseHeight={300 + lines * getResponsiveValue(28)}
        isVisible={isOpen}
        closeModal={() => setIsOpen(false)}
        headerMiddle={HeaderValue.title(t('Confirm Autofill'))}
        headerRight={HeaderValue.exit()}
      >
        {(closeModal) => (
          <ScrollView contentContainerStyle={styles.body}>
            <View style={styles.frame}>
              <MaterialIcon
                set={MATERIAL_ICON_SET}
                name="error-outline"
                color={colorsV2.deepBlue100}
                size={getResponsiveValue(24)}
              />
              <View style={styles.texts}>
                <Text style={styles.text}>
                  {isListed
                    ? t('This will affect the following days:')
                    : t('This will affect {{count}} days.', { count: days.length })}
                </Text>
                {isListed && (
                  <View style={styles.days}>
                    {days.map((day) => (
                      <Text key={day} style={[styles.text, styles.day]}>
                        {weekdayFormat(day)}
                      </Text>
                    ))}
                  </View>
                )}
              </View>
            </View>
            <UniversalButton title={t('Cancel')} variant="borderlessDanger" onPress={() => closeModal()} />
            <UniversalButton
              title={t('Continue Autofill')}
              variant="confirm"
              onPress={() => {
                // The modal is told to close before the caller starts its work, so the question
                // doesn't depend on how that goes.
                closeModal();
                onAccept();
              }}
            />
          </ScrollView>
        )}
      </UniversalBottomModal>
    </>
  );
};

/**
 * The height of the modal is reckoned from two of these values: `day` is half as wide as its row,
 * which gives two days a line, and has a line height of 28. Change either one only together with
 * `lines` and `baseHeight`, or the list no longer fits the room made for it.
 */
const styles = StyleSheet.create({
  body: { paddingVertical: getResponsiveValue(16), gap: getResponsiveValue(8) },
  frame: {
    flexDirection: 'row',
    gap: getResponsiveValue(10),
    padding: getResponsiveValue(12),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colorsV2.deepBlue20,
  },
  texts: { flex: 1 },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(24), color: colorsV2.deepBlue100 },
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  day: { width: '50%', lineHeight: getResponsiveValue(28), fontWeight: '600' },
});
