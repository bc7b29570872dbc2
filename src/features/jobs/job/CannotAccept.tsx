/*
 * Shows an apology and, below it, either a question with No and Yes or a button that leads to
 * other jobs. One local flag decides between the two, and it only ever goes from open to closed:
 * any answer, or the close icon, brings up the browse button. The answers themselves are handed to
 * the parent's callbacks.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { touchSlop } from '#/ui/theme/touchSlop';
import { JobButtons } from './JobButtons';

type Props = {
  /**
   * Read at the first render only; a later change of this prop neither opens nor closes the box.
   */
  defaultOpen: boolean;
  /**
   * Runs on No, but not on the close icon, which gives no answer.
   */
  onDismiss: () => void;
  onSaveInterest: () => void;
  onBrowseAssignmentsPress: () => void;
};

/** For a job that is gone: whether the person would have taken it helps the district, and the list leads on. */
export const CannotAccept = ({ defaultOpen, onDismiss, onSaveInterest, onBrowseAssignmentsPress }: Props) => {
  const [isOpen, setIsOpen] = useState(defaultOpen);
  // Returns a press handler instead of closing at once. close(onDismiss) closes and then reports,
  // while close() just closes.
  const close = (answer?: () => void) => () => {
    setIsOpen(false);
    answer?.();
  };
  return (
    <>
      <View style={styles.apology}>
        <MaterialIcon set={MATERIAL_ICON_SET} name="warning" color={colors.red} size={ICON} />
        <Text style={styles.bold}>{t("We're sorry, this assignment is no longer available.")}</Text>
      </View>
      {isOpen ? (
        <View style={styles.box}>
          <View style={styles.titleRow}>
            <Text accessibilityRole="header" style={styles.bold}>
              {t('Help us find better matches!')}
            </Text>
            <Touchable
              accessibilityRole="button"
              accessibilityLabel={t('Close')}
              hitSlop={touchSlop(ICON, ICON)}
              onPress={close()}
            >
              <MaterialIcon set={MATERIAL_ICON_SET} name="close" color={colors.grey1} size={ICON} />
            </Touchable>
          </View>
          <Text style={styles.question}>
            {t('Would you have accepted this assignment if it were still available?')}
          </Text>
          <JobButtons
            giveUp={{ label: t('No'), onPress: close(onDismiss) }}
            take={{ label: t('Yes'), onPress: close(onSaveInterest) }}
          />
        </View>
      ) : (
        <JobButtons take={{ label: t('browseAssignments'), onPress: onBrowseAssignmentsPress }} />
      )}
    </>
  );
};

/**
 * The component above may use this and the styles, because it reads them when it renders, after
 * the module has been evaluated.
 */
const ICON = getResponsiveValue(22);
/**
 * Has to stand before the styles, which spread it while the module is being evaluated.
 */
const text = { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black } as const;

const styles = StyleSheet.create({
  apology: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(10), marginBottom: 12 },
  bold: { ...text, flexShrink: 1, fontWeight: 'bold' },
  box: { padding: getResponsiveValue(12), borderWidth: 1, borderRadius: 4, borderColor: colors.mischka },
  titleRow: { flexDirection: 'row', justifyContent: 'space-between' },
  question: { ...text, marginVertical: getResponsiveValue(12) },
});
