/*
 * Lays out the filter page from what `useAdminEmployeeCheckInFilters` returns: a row for each
 * filter button, a switch for presence, and a footer that resets or applies. The page keeps no
 * state itself; values come from the edited filters in the store, and presses go back there as
 * actions.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { FilterButtons } from '#/ui/page/FilterButtons';
import { PageFrame } from '#/ui/page/PageFrame';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { useAdminEmployeeCheckInFilters } from './useAdminEmployeeCheckInFilters';

/** Whose check-ins the list is to show. */
export const AdminEmployeeCheckInFilters = renderOnlyWhenFocused(() => {
  const { onCancel, onReset, onApply, filterButtons, present } = useAdminEmployeeCheckInFilters();
  // The frame gets `onCancel` as its back handler on iOS only; for Android the same callback is
  // handed over here, so both ways back cancel the editing.
  useOnBackAndroid({ cb: onCancel });
  return (
    <PageFrame
      title={t('adminEmployeeCheckIn')}
      hasOwnTitle
      onBack={isIos ? onCancel : undefined}
      footer={<FilterButtons onReset={onReset} onApply={onApply} />}
    >
      {filterButtons.map((row) => (
        <FormOption key={row.label} look="android" {...row} />
      ))}
      <FormSwitch look="android" visible label={present.label} value={present.value} onChange={present.set} />
    </PageFrame>
  );
});
