/*
 * Draws a full-width button and, under it, the error of the same submission. While a new attempt
 * runs, an earlier error may still be shown, but it is no longer handed to the live region.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';
import type { Submission } from './signInForms';

/**
 * Callers choose just these Button props. The busy state is taken from the submission, so it can't
 * contradict the text below.
 */
type Props = Pick<ComponentProps<typeof Button>, 'label' | 'onPress' | 'disabled'> & {
  submission: Submission;
};

/** A form's main button, with what went wrong below it. */
export const SubmitButton = ({ submission: { isSubmitting, error }, ...button }: Props) => {
  // Gets the error only once the submission has ended, so a text left from the last attempt isn't
  // passed on as new.
  const liveRegion = useLiveRegion(!isSubmitting && error);
  return (
    <>
      <Button
        look="ios"
        {...button}
        loading={isSubmitting}
        width="100%"
        backgroundColor={colors.deepBlue}
        style={button.disabled && styles.closed}
      />
      {error && (
        // Android reads only what is new: the same fault is said again as another text.
        <Text
          key={isSubmitting ? 'last' : 'new'}
          accessibilityRole="alert"
          {...(!isSubmitting && liveRegion)}
          style={styles.error}
        >
          {error}
        </Text>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  closed: { opacity: 0.6 },
  error: {
    marginTop: getResponsiveValue(16),
    color: colors.redDark,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    textAlign: 'center',
  },
});
