/*
 * Shows the rows of a cost split with their total, and a picker for the code of one row. The state
 * and the rules come from useEditAccCodes; here its values are turned into texts and its callbacks
 * handed to the rows. A tap on a row sets the picker's index, which opens CodesPicker, and the
 * choice goes back to the hook with that index.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { AllocationRows } from '#/ui/forms/AllocationRows';
import { FormOption } from '#/ui/forms/FormOption';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useEditAccCodes } from './useEditAccCodes';

/** Splits the costs of a vacancy, or of one of its days, over several accounting codes. */
export const AdminCreateVacancyEditAccCodes = renderOnlyWhenFocused(() => {
  const page = useEditAccCodes();
  const { selectedAccCodes, total, formError, onBackPress } = page;
  // Android's own back takes the same path as the one in the frame, so an open picker is closed
  // first and a faulty split holds the person here.
  useOnBackAndroid({ cb: onBackPress });
  return (
    <PageFrame title={t('Edit Accounting Codes')} onBack={onBackPress}>
      <QueryContent query={page.query}>
        {() => (
          <>
            <FormOption disabled label={t('Accounting code')} value={page.allocatedNCodes} />
            <AllocationRows
              rows={selectedAccCodes.map(({ name, allocation }) => {
                // A share of 0 or '' leaves the field empty, so the placeholder row has no "0 %".
                // Typed text is kept as it is: '33.' stays '33.', and 50 becomes '50' with the
                // amount '50 %'.
                const typed = allocation ? String(allocation) : '';
                return { name: name ?? undefined, typed, amount: typed && `${typed} %`, units: '%' };
              })}
              placeholder={t('Select Accounting code')}
              total={total ? `${total}%` : ''}
              onChoose={page.togglePicker}
              onAmountChange={page.onPercentageChange}
              onDelete={page.onRowDelete}
              onAdd={page.onAdd}
              onRemoveAll={page.onRemove}
            />
            {Boolean(formError) && <Text style={styles.error}>{formError}</Text>}
          </>
        )}
      </QueryContent>
      <CodesPicker {...page} />
    </PageFrame>
  );
});

/**
 * Taken from the hook's return type, so a change there is noticed here by the compiler.
 */
type PickerProps = Pick<
  ReturnType<typeof useEditAccCodes>,
  'visiblePickerIndex' | 'togglePicker' | 'accountingCodes' | 'selectedAccCodes' | 'onCodeChange'
>;

const CodesPicker = ({
  visiblePickerIndex: index,
  togglePicker,
  accountingCodes,
  selectedAccCodes,
  onCodeChange,
}: PickerProps) => {
  // Compared with undefined because 0 is the first row and must open the picker too.
  if (index === undefined) return null;
  const picker = {
    label: t('Accounting code'),
    options: accountingCodes.map(({ id, name }) => ({ value: id, label: name })),
    value: selectedAccCodes[index]?.id ?? undefined,
    // The index is that of the row for which the picker was opened; the hook needs it to know
    // which code to replace.
    onChange: (id: string | undefined) => onCodeChange(index, id),
  };
  // The wheel gets an empty first line, whose undefined makes the row's code null again. The
  // dialog lists the codes alone.
  return isIos ? (
    <WheelPanel
      {...picker}
      isOpen
      onClose={() => togglePicker()}
      options={[{ value: undefined, label: '' }, ...picker.options]}
    />
  ) : (
    <ChoiceDialog {...picker} isOpen setIsOpen={() => togglePicker()} />
  );
};

const styles = StyleSheet.create({
  error: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.red,
  },
});
