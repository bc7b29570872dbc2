/*
 * Shows as a checklist how far an employee's profile for substitutes has come. Each part of the
 * data is reduced to filled or not, and `Part` makes an icon, a colour and a spoken label of that.
 * The contents don't appear here: the link at the end opens the page that shows them and passes on
 * the employee's id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PROFILE_FOR_SUBSTITUTES } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { RedLink } from '#/ui/attachments/RedLink';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { factStyles } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

/**
 * Only the presence of these values counts. An empty text, an empty list and a null file all mean
 * that the part isn't filled.
 */
type Props = {
  data: {
    welcomeMessage: string | null;
    policies: string | null;
    infoProfileFaqs: readonly unknown[] | null;
    mapFileUpload: { id: string } | null;
  };
  /** Of the employee's record. */
  employeeId: string;
};

/** Which parts of the profile for substitutes an employee has filled in. */
export function ProfileForSubstitutesSection({ data, employeeId }: Props) {
  const { navigate } = useTypedNavigation();
  // Undefined for a null list, but 0 for an empty one. The label then ends in `()` or `(0)`, and
  // both count as not filled; three questions give `(3)` and the check mark.
  const count = data.infoProfileFaqs?.length;
  return (
    <SectionWrapper>
      <SectionTitle title={t('profileForSubstitutes')} />
      <View>
        <Part label={t('welcome')} isFilled={Boolean(data.welcomeMessage)} />
        <Part label={t('classroomPolicies')} isFilled={Boolean(data.policies)} />
        <Part label={`${t('FAQs')}(${count ?? ''})`} isFilled={Boolean(count)} emptyColor={colors.red} />
        <Part label={t('classroomMap')} isFilled={Boolean(data.mapFileUpload?.id)} />
      </View>
      <RedLink text={t('preview')} onPress={() => navigate(PROFILE_FOR_SUBSTITUTES, { employeeId })} />
    </SectionWrapper>
  );
}

/**
 * `emptyColor` applies only to a part that isn't filled: red for the questions, the default blue
 * for the others.
 */
type PartProps = { label: string; isFilled: boolean; emptyColor?: string };

/**
 * `accessible` joins the icon and the text into one element for screen readers. Its label puts
 * into words what the eye gets from the icon alone, as in `Welcome, Completed`.
 */
const Part = ({ label, isFilled, emptyColor = colors.deepBlue }: PartProps) => (
  <View accessible accessibilityLabel={`${label}, ${t(isFilled ? 'Completed' : 'Not completed')}`} style={styles.part}>
    <MaterialIcon
      set={MATERIAL_COMMUNITY_ICON_SET}
      name={isFilled ? 'check-circle' : 'close-circle'}
      color={isFilled ? colors.successDark : emptyColor}
      size={24}
    />
    <Text style={factStyles.label}>{label}</Text>
  </View>
);

const styles = StyleSheet.create({
  part: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(4),
  },
});
