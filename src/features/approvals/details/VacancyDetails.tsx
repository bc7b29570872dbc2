/*
 * Lists the different reasons found on the days of a vacancy, then the comments of the
 * administrator. The reasons are gathered afresh on each render from the vacancy passed in, and no
 * query is made here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { DetailsText } from './DetailsText';

type Props = {
  vacancy: {
    adminOnlyNotes: string | null;
    details: ({ vacancyReason: { id: string; name: string } | null } | null)[] | null;
  };
};

/** Why a vacancy that stands for itself is asked for. */
export const VacancyDetails = ({ vacancy: { adminOnlyNotes, details } }: Props) => {
  // Keyed by id, so a reason that several days share is listed once, where it first appeared: days
  // with the reasons 5, 5 and 8 give two lines. Days that are null or have no reason add nothing,
  // and without details the map is empty.
  const reasons = new Map(
    details?.flatMap((day) => (day?.vacancyReason ? [[day.vacancyReason.id, day.vacancyReason.name]] : [])),
  );
  return (
    <View style={styles.section}>
      <Text style={styles.header}>{t(reasons.size > 1 ? 'Reasons' : 'Reason')}</Text>
      {[...reasons].map(([id, name]) => (
        <Text key={id} style={styles.reason}>
          {name}
        </Text>
      ))}
      <DetailsText label={t('Administrator comments')} text={adminOnlyNotes} emptyText={t('No comments')} />
    </View>
  );
};

/**
 * The negative margin of the header cancels the padding of the section, so its shaded band runs
 * from edge to edge; its own padding brings the text back in line with the rest.
 */
const styles = StyleSheet.create({
  section: { paddingHorizontal: SIDE_PADDING_IOS, paddingTop: getResponsiveValue(20) },
  header: {
    marginHorizontal: -SIDE_PADDING_IOS,
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(8),
    backgroundColor: colors.grey6,
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    color: 'rgba(0, 0, 0, 0.5)',
  },
  reason: {
    marginTop: getResponsiveValue(10),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: 'bold',
    color: colors.black,
  },
});
