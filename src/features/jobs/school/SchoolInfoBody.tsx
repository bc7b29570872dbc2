/*
 * Lays out one school: its address, texts, files, questions and contacts. The address comes from
 * the school itself and the rest from its infoProfile, which may be missing; Section and FileLink
 * then draw nothing. Both file links share one useProfileFiles, whose viewer feeds the single
 * ModalForPic.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { LocationLink } from '#/ui/links/LocationLink';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { EmployeeAssignment } from '../operations.generated';
import { Contacts } from './Contacts';
import { Faqs } from './Faqs';
import { FileLink } from './FileLink';
import { ModalForPic } from './ModalForPic';
import { Section } from './Section';
import { useProfileFiles } from './useProfileFiles';

/**
 * Taken from the generated type, so it follows the fields that the operation asks for.
 */
export type School = NonNullable<EmployeeAssignment['location']>;

/** What a substitute finds out about a school before taking a job there. */
export const SchoolInfoBody = ({ school }: { school: School }) => {
  const files = useProfileFiles();
  const profile = school.infoProfile;
  // Faqs stands here without a check, so its subtitle shows even for a school without questions.
  return (
    <View style={styles.body}>
      <ModalForPic {...files.viewer} />
      {school.address && <LocationLink location={school} />}
      <Section html={profile?.welcomeMessage} />
      <Section title={t('buildingPolicies')} html={profile?.policies} />
      <FileLink label={t('School Picture')} file={profile?.schoolImageFileUpload} files={files} />
      {profile?.mapFileUpload?.uploadedFileName && (
        <FileLink label={t('campusMap')} file={profile.mapFileUpload} files={files} />
      )}
      <Faqs faqs={profile?.infoProfileFaqs} />
      <Contacts contacts={profile?.infoProfileContacts} />
    </View>
  );
};

const styles = StyleSheet.create({ body: { padding: SIDE_PADDING_IOS } });
