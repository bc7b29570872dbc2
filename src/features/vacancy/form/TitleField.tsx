import { StyleSheet, Text, TextInput, View } from 'react-native';
import { isIos } from '#/core/platform';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { formRow } from '#/ui/forms/formRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** Reads the title by itself: the rest of the form isn't drawn again for each letter. */
export const TitleField = ({ onChange }: { onChange: (title: string) => void }) => (
  <View style={[formRow.row, styles.row]}>
    <Text style={[styles.text, styles.label]}>{t('title')}</Text>
    <TextInput
      accessibilityLabel={t('title')}
      onChangeText={onChange}
      placeholder={t('Enter a title for the vacancy')}
      placeholderTextColor={colors.grey1}
      style={[styles.text, styles.input]}
      value={useAppSelector(({ vacancy }) => vacancy.creatingVacancy.VACANCY_TITLE) ?? ''}
    />
  </View>
);

const styles = StyleSheet.create({
  // It ends where the values of the other rows do, which have an arrow after them.
  row: { paddingLeft: SIDE_PADDING_IOS, paddingRight: isIos ? getResponsiveValue(15) + 28 : getResponsiveValue(46) },
  text: isIos ? { fontSize: getResponsiveValue(17), letterSpacing: -0.41 } : { fontSize: getResponsiveValue(16) },
  label: { marginRight: SIDE_PADDING_IOS, fontWeight: isIos ? '600' : 'bold' },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: getResponsiveValue(40),
    padding: 0,
    textAlign: 'right',
    color: colors.black,
  },
});
