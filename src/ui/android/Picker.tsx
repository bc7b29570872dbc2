/*
 * Draws a row with a title and the name of the current option, and behind it a modal list of the
 * options. The choice itself stays with the caller: the row looks up the name that belongs to
 * `value`, and a press in the list closes the modal and hands the id back through `onValueChange`.
 * The only state kept here is whether the list is open.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { ModalContainer } from '../modals/ModalContainer';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';

type Props<Id> = {
  title: string;
  /** The id of the current option. */
  value?: Id | null;
  /**
   * Ids have to be unique, as they are the React keys of the list and the way back from `value` to
   * a name.
   */
  options: readonly { id: Id; name: string }[];
  onValueChange: (id: Id) => void;
};

/** A form row that opens a list to choose from. */
export const Picker = <Id extends string | number>({ title, value, options, onValueChange }: Props<Id>) => {
  const [visible, setVisible] = useState(false);
  // Undefined when `value` is empty or matches no option; the row then shows and reads out the
  // title alone. The comparison is strict, so a value of '3' doesn't find the id 3.
  const current = options.find(({ id }) => id === value)?.name;
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={current ? `${title}, ${current}` : title}
        aria-expanded={visible}
        onPress={() => setVisible(true)}
        style={styles.row}
      >
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.value}>{current}</Text>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="chevron-right"
          color={colors.black}
          size={28}
          style={styles.chevron}
        />
      </TouchableOpacity>
      <ModalContainer
        visible={visible}
        setVisibility={setVisible}
        backdropColor="rgba(0, 0, 0, 0.8)"
        withBackdropPress
        style={styles.centred}
      >
        <ScrollView style={styles.list} contentContainerStyle={styles.options}>
          {options.map(({ id, name }) => (
            <TouchableOpacity
              key={id}
              accessibilityRole="button"
              hitSlop={10}
              onPress={() => {
                // Runs for the option that is already current too, so `onValueChange` can be
                // called with an unchanged id.
                setVisible(false);
                onValueChange(id);
              }}
            >
              <Text style={styles.option}>{name}</Text>
            </TouchableOpacity>
          ))}
        </ScrollView>
      </ModalContainer>
    </>
  );
};

/**
 * The 28 in the row's `paddingRight` is the size of the chevron, which is positioned absolutely
 * and takes no room of its own: without it a long title would run beneath the icon.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingLeft: SIDE_PADDING_ANDROID,
    paddingRight: getResponsiveValue(10) + 28,
    paddingTop: getResponsiveValue(5),
  },
  title: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  value: {
    minHeight: getResponsiveValue(20),
    fontSize: getResponsiveValue(16),
    color: colors.black,
    backgroundColor: colors.white,
    opacity: 0.54,
  },
  chevron: {
    position: 'absolute',
    top: getResponsiveValue(13),
    right: getResponsiveValue(10),
    opacity: 0.54,
    transform: [{ rotate: '90deg' }],
  },
  centred: { alignItems: 'center' },
  list: {
    flexGrow: 0,
    width: getResponsiveValue(345),
    maxWidth: '100%',
    backgroundColor: colors.white,
  },
  options: { gap: getResponsiveValue(20), paddingVertical: getResponsiveValue(25) },
  option: {
    paddingLeft: getResponsiveValue(10),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(24),
    color: colors.black,
  },
});
