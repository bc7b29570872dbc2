import { useMemo } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { openLink } from '#/ui/richText/openLink';
import { colorsV2 } from '#/ui/theme/colors';

// An address with its scheme, or a bare host that ends as hosts do, or as those of short links (forms.gle, youtu.be):
// "Thanks.Please" and mail addresses are only text.
const webAddress =
  /((?:https?:\/\/|(?<![\w@.-])(?=[a-z\d.-]+\.(?:(?:com|org|net|edu|gov|us|io|co|info|app|school)\b|(?:gle|gl|ly|be)\/)))[^\s<>"]*[^\s<>".,;:!?)])/i;

/** A text of people's own, in which web addresses can be opened. */
export const NotesWithLinks = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => {
  const pieces = useMemo(() => text.split(webAddress), [text]);
  return (
    <Text style={style}>
      {pieces.map((piece, index) =>
        // Every other piece is an address.
        index % 2 ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text have no other name
            key={index}
            accessibilityRole="link"
            onPress={() => openLink(piece.includes('://') ? piece : `https://${piece}`)}
            style={linkStyle}
          >
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
};

const linkStyle = { color: colorsV2.blue100, textDecorationLine: 'underline' } as const;
