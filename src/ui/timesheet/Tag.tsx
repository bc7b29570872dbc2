/*
 * Draws small coloured pills from a tagged value: its `type` picks the colours from a table and
 * the words from a switch. Flags given as strings become such values through a lookup. A new type
 * needs an entry in the table and a case in the switch.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { t } from '#/core/text';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/** What a coloured pill in a timesheet's row says. */
export type TagVariant = VariantOf<typeof TagVariant>;
/**
 * Makes the values, as in `TagVariant.ABS()`, and the type of the same name is derived from it.
 * Only `warnings` carries data.
 */
export const TagVariant = variant({
  /** How many warnings there are. */
  warnings: fields<{ count: number }>(),
  /** There are some. */
  critical: {},
  /** Absent. */
  ABS: {},
  /** Overtime. */
  OT: {},
});

const flagVariants: { readonly [flag: string]: TagVariant | undefined } = {
  absence: TagVariant.ABS(),
  overtime: TagVariant.OT(),
};

/**
 * "overtime" gives the `OT` tag; a flag that isn't listed gives `undefined`, which must be dropped
 * before the tags reach a row, since that reads their `type`.
 */
export const flagToVariant = (flag: string) => flagVariants[flag];

/**
 * `satisfies` demands an entry for each type and still keeps the exact shape, so both colours can
 * be taken out unchecked.
 */
const looks = {
  warnings: { backgroundColor: colorsV2.red100, color: colorsV2.white },
  critical: { backgroundColor: colorsV2.red100, color: colorsV2.white },
  ABS: { backgroundColor: colorsV2.blue80, color: colorsV2.white },
  OT: { backgroundColor: colorsV2.yellow100, color: colorsV2.black },
} satisfies Record<TagVariant['type'], object>;

/** The short word in the pill, and what it means to who hears it. */
function read(tag: TagVariant) {
  switch (tag.type) {
    case 'warnings':
      return { text: String(tag.count), label: String(tag.count) };
    case 'critical':
      return { text: '!', label: t('Warnings') };
    // The type itself is the text shown, here and for `OT`: renaming it would change the pill.
    case 'ABS':
      return { text: tag.type, label: t('Absence') };
    case 'OT':
      return { text: tag.type, label: t('Over Time') };
  }
}

export const Tag = ({ tag }: { tag: TagVariant }) => {
  const { backgroundColor, color } = looks[tag.type];
  const { text, label } = read(tag);
  return (
    <View style={[styles.pill, { backgroundColor }]}>
      <Text accessibilityLabel={label} style={[styles.text, tag.type === 'critical' && styles.bold, { color }]}>
        {text}
      </Text>
    </View>
  );
};

/**
 * The radius exceeds half the height, which makes the ends round; `minWidth` keeps a single sign
 * from looking cramped.
 */
const styles = StyleSheet.create({
  pill: {
    minWidth: getResponsiveValue(24),
    paddingHorizontal: getResponsiveValue(7),
    paddingVertical: getResponsiveValue(2),
    borderRadius: 100,
    alignItems: 'center',
  },
  text: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), textAlign: 'center' },
  bold: { fontWeight: 'bold' },
});
