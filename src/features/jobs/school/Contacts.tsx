/*
 * Draws the contacts of a school under a subtitle, or a line saying that there are none when the
 * list is empty or missing. Null entries are skipped. Each row shows its address and phone number
 * only where the contact's own flags allow it, and pressing the address opens a mail link.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Avatar } from '#/ui/Avatar';
import { openLink } from '#/ui/richText/openLink';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';
import type { Contact } from './profiles';
import { Subtitle } from './Section';

/** Whom a substitute may ask at a school. */
export const Contacts = ({ contacts }: { contacts?: readonly (Contact | null)[] | null }) => (
  <>
    <Subtitle title={t('Contacts')} />
    {contacts?.length ? (
      contacts.map((contact) => contact && <ContactItem key={contact.id} contact={contact} />)
    ) : (
      <Text style={styles.text}>{t('No contacts listed')}</Text>
    )}
  </>
);

const ContactItem = ({ contact: { orgUser, title, showEmail, showPhone } }: { contact: Contact }) => {
  // A contact may come without `orgUser`; its title still shows, but no address or number.
  const { avatar, email, formattedPhone } = orgUser ?? {};
  return (
    <View style={styles.contact}>
      <Avatar look="ios" size="big" round source={avatar?.originalFileDownloadUrl || avatar?.thumbnailDownloadUrl} />
      <View style={styles.lines}>
        <Text style={[styles.text, styles.name]}>{[orgUser?.firstName, orgUser?.lastName].join(' ')}</Text>
        {title && <Text style={styles.text}>{title}</Text>}
        {showEmail && email && (
          <Touchable accessibilityRole="link" hitSlop={touchSlop(LINE)} onPress={() => openLink(`mailto:${email}`)}>
            <Text style={[styles.text, styles.email]}>{email}</Text>
          </Touchable>
        )}
        {showPhone && formattedPhone && <Text style={styles.text}>{formattedPhone}</Text>}
      </View>
    </View>
  );
};

/**
 * Both the line height and the touch slop of the address come from this value, so they change
 * together. It can stand below the components because they read it only when they render.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  contact: { flexDirection: 'row', alignItems: 'center', marginBottom: getResponsiveValue(16) },
  lines: { flex: 1, marginLeft: getResponsiveValue(16) },
  text: { fontSize: getResponsiveValue(14), lineHeight: LINE, color: colors.black },
  name: { fontWeight: '600' },
  email: { color: colors.red },
});
