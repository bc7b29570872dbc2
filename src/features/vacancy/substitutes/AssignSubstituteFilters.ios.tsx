import { StyleSheet, View } from 'react-native';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { PageTitle } from '#/ui/ios/PageTitle';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SheetPage } from './SheetPage';
import { useAssignSubFilters } from './useAssignSubFilters';

export const AssignSubstituteFilters = () => {
  const { rows, favoritesOnly, onFavoritesChange, picker, closePicker } = useAssignSubFilters();
  return (
    <SheetPage>
      <View style={styles.header}>
        <HeaderTextButton label={t('done')} onPress={goBack} />
      </View>
      <PageTitle title={t('Filter Assign substitute')} style={styles.title} />
      {rows.map((row) => (
        <FormOption {...row} key={row.key} />
      ))}
      <FormSwitch visible label={t('Favorites only')} value={favoritesOnly} onChange={onFavoritesChange} />
      {picker && <WheelPanel isOpen onClose={closePicker} {...picker} />}
    </SheetPage>
  );
};

const styles = StyleSheet.create({
  header: { alignItems: 'flex-end', paddingHorizontal: SIDE_PADDING_IOS },
  title: { marginBottom: getResponsiveValue(16) },
});
