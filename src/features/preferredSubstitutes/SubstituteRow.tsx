/*
 * Draws one substitute as a row with the name and, if an action is given, an icon button that adds
 * or removes them. The action's entry in a small table supplies the button's label, icon and
 * colour, while the caller decides what a press does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

type Props = {
  person: { firstName: string; lastName: string } | null;
  /** What the row's button does, if it has one. */
  action?: 'add' | 'remove';
  /**
   * Only the button calls it. The row itself doesn't react to a press, so without an action this
   * is never called.
   */
  onPress: () => void;
};

export const SubstituteRow = ({ person, action, onPress }: Props) => {
  // A missing person leaves the name empty, but the row and its button stay.
  const name = person ? `${person.lastName}, ${person.firstName}` : '';
  return (
    <View style={styles.row}>
      <Text style={styles.name}>{name}</Text>
      {action && (
        <Touchable
          accessibilityLabel={`${t(actions[action].label)} ${name}`}
          accessibilityRole="button"
          isIcon
          onPress={onPress}
          style={styles.button}
        >
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name={actions[action].icon}
            color={actions[action].color}
            size={getResponsiveValue(24)}
          />
        </Touchable>
      )}
    </View>
  );
};

/**
 * The keys have to cover the values of the action prop, which index this table. The labels are
 * translated while rendering, where the name is added so that a screen reader can tell one row's
 * button from another's.
 */
const actions = {
  add: { label: 'add', icon: 'add-circle', color: colors.successDark },
  remove: { label: 'Remove', icon: 'remove-circle', color: colors.red },
} as const;

/**
 * Shared by the row and its button. Both use it as a minimum, so a long name can wrap and make the
 * row taller.
 */
const HEIGHT = getResponsiveValue(48);

const styles = StyleSheet.create({
  row: {
    minHeight: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: SIDE_PADDING_IOS,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    backgroundColor: colors.white,
  },
  name: {
    flex: 1,
    paddingRight: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(8),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    color: colors.black,
  },
  button: { width: getResponsiveValue(56), minHeight: HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
