/*
 * Shows a page with two rows, one leading to the creation of an absence and one to that of a
 * vacancy. `AddNew` supplies the texts and the route of each row, and `AddNewItem` draws the row
 * and navigates when it is pressed. Neither holds state or loads data.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE, CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** What an administrator can enter. */
export const AddNew = renderOnlyWhenFocused(() => (
  <PageFrame title={t('Add new')} isFirst>
    <View style={styles.rule} />
    <AddNewItem label={t('absence')} text={t('Create a new absence')} route={CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE} />
    <AddNewItem label={t('vacancy')} text={t('Create a new vacancy')} route={ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE} />
  </PageFrame>
));

type Props = {
  /**
   * Both texts arrive translated, since the caller passes them through `t`.
   */
  label: string;
  text: string;
  /**
   * `navigate` gets the route alone, so a route that requires parameters can't simply be added to
   * this union.
   */
  route: typeof CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE | typeof ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE;
};

/**
 * The whole row is one button; the square and the chevron have no press handling of their own.
 */
function AddNewItem({ label, text, route }: Props) {
  const { navigate } = useTypedNavigation();
  return (
    <Touchable accessibilityRole="button" onPress={() => navigate(route)} style={styles.row}>
      <View style={styles.mark} />
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
      <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.red} size={getResponsiveValue(24)} />
    </Touchable>
  );
}

/**
 * These sizes are worked out once, when the module loads, while the chevron's is worked out at
 * each render. `texts` takes the width that the mark and the chevron leave, which keeps the
 * chevron at the right edge and lets long texts wrap.
 */
const styles = StyleSheet.create({
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: colors.grey3 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(16),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(16),
  },
  mark: {
    width: getResponsiveValue(40),
    height: getResponsiveValue(40),
    borderRadius: getResponsiveValue(10),
    backgroundColor: colors.deepBlue,
  },
  texts: { flex: 1 },
  label: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), fontWeight: 'bold' },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.doveGray },
});
