/*
 * Shows one day in full, with a button that verifies it or takes that back. The day arrives in the
 * route parameters and passes through `useSavedDays`, so a version saved or read later takes its
 * place. `describeDay` makes the texts from the result, and `verify` gets that same result.
 */
import { StyleSheet, Text, View } from 'react-native';
import { VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useIsMounted } from '#/ui/useIsMounted';
import { describeDay } from './describeDay';
import { useSavedDays } from './savedDays';
import { useVerify } from './useVerify';

/** One day, as its row had it until something becomes known that is newer. */
export const AdminVerifyAssignmentsDetails = () => {
  // The row hands over the name it showed, so the title stays the same even if a newer version of
  // the day names somebody else.
  const { name, assignment: pressed, orgId } = useRouteParams(VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE);
  // The button's label and what `verify` does both depend on this version's `verifiedAtLocal`.
  // With `pressed` they would go by the state from before the last save.
  const assignment = useSavedDays()(pressed);
  const navigation = useTypedNavigation();
  // `verify` waits for the server and for the lists to be read again, so the page may be gone by
  // then. A ref still tells that after the wait.
  const isMounted = useIsMounted();
  const { verify, isRunning } = useVerify(orgId);
  const day = describeDay(assignment);
  // A day without an absence gives an empty object here, and so neither note.
  const { notesToApprover, adminOnlyNotes } = assignment.vacancy?.absence ?? {};
  // Falsy entries drop out: without a pay text there is no bare "Pay:" line. Lines with a fixed
  // word in them are never empty and stay.
  const lines = [
    `for ${day.standsInFor}`,
    day.reason,
    day.hours,
    day.pay && `${t('Pay')}: ${day.pay}`,
    `${day.title} ${t('Teacher')}`,
    `Code: ${day.payCode}`,
    day.school,
    `Acct: ${day.accountingCode}`,
  ].filter(Boolean);
  return (
    <PageFrame
      title={name}
      footer={
        <Button
          label={t(day.isVerified ? 'Undo verify' : 'Verify')}
          onPress={async () => {
            // Whoever has gone back meanwhile stays where they are.
            if ((await verify(assignment)) && isMounted.current) navigation.goBack();
          }}
          loading={isRunning(assignment)}
          backgroundColor={colors.deepBlue}
          width="100%"
        />
      }
    >
      <View style={styles.content}>
        <View style={styles.firstLine}>
          <Text style={[styles.line, styles.bold, styles.name]}>{name}</Text>
          <Text style={styles.line}>{day.assignment}</Text>
        </View>
        {lines.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a reason and a school may have the same name
          <Text key={index} style={styles.line}>
            {line}
          </Text>
        ))}
        <Note title={t('notesToAdmin')} text={notesToApprover} />
        <Note title={t('adminComments')} text={adminOnlyNotes} />
      </View>
    </PageFrame>
  );
};

/**
 * Without a text its title isn't shown either.
 */
const Note = ({ title, text }: { title: string; text?: string | null }) =>
  text && (
    <View style={styles.note}>
      <Text style={[styles.line, styles.bold]}>{title}</Text>
      <Text style={styles.line}>{text}</Text>
    </View>
  );

const styles = StyleSheet.create({
  content: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(16), gap: getResponsiveValue(8) },
  firstLine: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(16) },
  line: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colors.black },
  bold: { fontWeight: 'bold' },
  name: { flexShrink: 1 },
  note: { marginTop: getResponsiveValue(8) },
});
