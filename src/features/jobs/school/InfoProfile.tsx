/*
 * Shows an optional teacher profile together with one school out of a list. The id of the chosen
 * school is the state from which the title, the school's parts and the picker are drawn. With more
 * than one school the title becomes a button that opens the picker, and a choice stores the new id
 * and closes it. The file links share one useProfileFiles, so a picture opened from any of them
 * appears in the same ModalForPic, and a running download disables them all.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Contacts } from './Contacts';
import { Faqs } from './Faqs';
import { FileLink } from './FileLink';
import { LocationPicker } from './LocationPicker';
import { ModalForPic } from './ModalForPic';
import type { EmployeeInfoProfile, LocationInfoProfile } from './profiles';
import { Section } from './Section';
import { useProfileFiles } from './useProfileFiles';

/**
 * Both platform versions of LocationPicker take these props, so InfoProfile renders either in the
 * same way. The parent owns the choice and the open state; a picker only reports back.
 */
export interface LocationPickerProps {
  locations: { id: string; name: string }[];
  chosenId: string;
  onChoose: (id: string) => void;
  isOpen: boolean;
  onClose: () => void;
}

type Props = {
  employeeInfoProfile?: EmployeeInfoProfile | null;
  locationInfoProfiles?: readonly (LocationInfoProfile | null)[] | null;
};

/** What a substitute should know of a teacher's classroom and of the school around it. The page around it scrolls. */
export const InfoProfile = ({ employeeInfoProfile: employee, locationInfoProfiles }: Props) => {
  // The hooks have to stay above the early return below, since React needs them to run in the same
  // order on every render.
  const files = useProfileFiles();
  // Nulls go first, so that the first entry and the count mean real schools: [null, A] starts with
  // A and offers no picker.
  const locations = (locationInfoProfiles ?? []).filter((profile) => profile !== null);
  // Only the first render reads this initial value. A list that changes later keeps the id chosen
  // before, and an empty list starts with ''.
  const [chosenId, setChosenId] = useState(locations[0]?.locationId ?? '');
  const [isChoosing, setIsChoosing] = useState(false);
  // Undefined when no school has the chosen id, for instance the '' of the empty option in the iOS
  // picker. The school's parts then disappear and the title is the plain welcome.
  const location = locations.find(({ locationId }) => locationId === chosenId);
  const hasChoice = locations.length > 1;
  // Checked here because Faqs draws its subtitle even for two empty lists.
  const hasFaqs = Boolean(location?.infoProfileFaqs?.length || employee?.infoProfileFaqs?.length);
  // With several schools the page stays even if none is chosen, because its title is the button
  // that opens the picker.
  if (!employee && !location && !hasChoice) return null;

  const title = location ? `${t('Welcome to ')}${location.locationName}` : t('Welcome');
  return (
    <View style={styles.body}>
      <ModalForPic {...files.viewer} />
      {hasChoice ? (
        <Touchable
          accessibilityRole="button"
          aria-expanded={isChoosing}
          onPress={() => setIsChoosing(true)}
          style={styles.title}
        >
          <Text style={styles.titleText}>{title}</Text>
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="keyboard-arrow-down"
            color={colors.black}
            size={getResponsiveValue(28)}
          />
        </Touchable>
      ) : (
        <View style={styles.title}>
          <Text accessibilityRole="header" style={styles.titleText}>
            {title}
          </Text>
        </View>
      )}
      <Section html={location?.welcomeMessage} />
      {employee?.employeeFirstName && (
        <Section title={`${t('aMessageFrom')}${employee.employeeFirstName}`} html={employee.welcomeMessage} />
      )}
      <Section title={t('classroomPolicies')} html={employee?.policies} />
      <FileLink label={t('classroomLayout')} file={employee?.mapFileUpload} files={files} />
      <Section title={t('buildingPolicies')} html={location?.policies} />
      <FileLink label={t('School Picture')} file={location?.schoolImageFileUpload} files={files} />
      <FileLink label={t('campusMap')} file={location?.mapFileUpload} files={files} />
      {hasFaqs && <Faqs faqs={location?.infoProfileFaqs} employeeFaqs={employee?.infoProfileFaqs} />}
      <Contacts contacts={location?.infoProfileContacts} />
      <LocationPicker
        locations={locations.map(({ locationId, locationName }) => ({ id: locationId, name: locationName }))}
        chosenId={chosenId}
        onChoose={(id) => {
          // The school's texts, files, questions and contacts follow from the id on the next
          // render; the teacher's stay as they are.
          setChosenId(id);
          setIsChoosing(false);
        }}
        isOpen={isChoosing}
        onClose={() => setIsChoosing(false)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  body: { padding: SIDE_PADDING_IOS },
  title: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  titleText: {
    flexShrink: 1,
    fontSize: getResponsiveValue(22),
    lineHeight: getResponsiveValue(28),
    fontWeight: 'bold',
    color: colors.black,
  },
});
