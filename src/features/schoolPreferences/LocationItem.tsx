import { use, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SchoolMarksContext } from './SchoolMarksProvider';

type Props = {
  /** Of the school, or of the group that the row begins. */
  title: string;
  headerItem?: boolean;
  /** What the row's button does, if it has one. */
  action?: 'add' | 'remove';
  /** Under which its own change is known. */
  changeKey: string;
  onIconPress: () => void;
};

/** A school, or the group above its schools. Changed, it says so until it leaves. */
export const LocationItem = ({ title, headerItem = false, action, changeKey, onIconPress }: Props) => {
  const isChanged = useIsChanged(changeKey);
  return (
    <View style={[styles.row, headerItem && styles.header]}>
      <Text
        accessibilityRole={headerItem ? 'header' : undefined}
        style={[styles.text, headerItem ? styles.headerText : styles.schoolText, isChanged && styles.changed]}
      >
        {title}
      </Text>
      {action && (
        // Changed, it takes no press but keeps the focus. Disabled it would lose it, and hold up the answer to the press.
        <Touchable
          accessibilityLabel={`${t(isChanged ? changes[action].done : changes[action].label)} ${title}`}
          accessibilityRole="button"
          isIcon
          onPress={onIconPress}
          style={styles.button}
        >
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name={isChanged ? 'check' : changes[action].icon}
            color={isChanged ? colors.grey1 : changes[action].color}
            size={ICON}
          />
        </Touchable>
      )}
    </View>
  );
};

function useIsChanged(key: string) {
  const marks = use(SchoolMarksContext);
  return useSyncExternalStore(marks?.listen ?? ignore, () => marks?.has(key) ?? false);
}

const ignore = () => () => {};

const changes = {
  add: { label: 'add', done: 'Added', icon: 'add-circle', color: colors.successDark },
  remove: { label: 'Remove', done: 'Removed', icon: 'remove-circle', color: colors.red },
} as const;

const ICON = getResponsiveValue(24);

const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(48),
    paddingLeft: SIDE_PADDING_IOS,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    backgroundColor: colors.white,
  },
  header: { backgroundColor: isIos ? colors.grey6 : colors.mercury },
  text: {
    flex: 1,
    paddingRight: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(8),
    lineHeight: getResponsiveValue(22),
    color: colors.black,
  },
  headerText: { fontSize: getResponsiveValue(isIos ? 17 : 16), fontWeight: 'bold' },
  schoolText: { fontSize: getResponsiveValue(isIos ? 15 : 16), fontWeight: isIos ? 'normal' : 'bold' },
  changed: { color: colors.grey1 },
  button: {
    width: getResponsiveValue(56),
    minHeight: getResponsiveValue(48),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
