/*
 * Lists the names of the organisations in order, or says in one line that there are none.
 */
import { Text, View } from 'react-native';
import { t } from '#/core/text';
import { compareTexts } from '#/core/utils/lists';
import { factStyles } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

/** The other organisations that a person belongs to. */
export function Districts({ orgs }: { orgs?: readonly ({ id: string; name: string | null } | null)[] | null }) {
  // `flatMap` leaves out null entries and builds a new array, so the sort below doesn't touch the
  // query's data, which `orgs` may come from.
  const named = (orgs ?? []).flatMap((org) => (org ? { id: org.id, name: org.name ?? '' } : []));
  // Both sides are put in lower case, so `Adams` and `adams` compare as equal.
  named.sort((a, b) => compareTexts(a.name.toLowerCase(), b.name.toLowerCase()));
  return (
    <SectionWrapper>
      <SectionTitle title={t('Districts')} />
      <View>
        {named.length === 0 && <Text style={factStyles.value}>{t('No related districts')}</Text>}
        {named.map(({ id, name }) => (
          <Text key={id} style={factStyles.value}>
            {name}
          </Text>
        ))}
      </View>
    </SectionWrapper>
  );
}
