/*
 * Lets an administrator choose a date range and a school, and shows the matching days below. Both
 * choices live in Summary, which passes them to AssignmentsList as a preset and a list of school
 * ids. The two form rows only open a picker; the picker changes the choice, and the list asks anew
 * with the new props.
 */
import { useState } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import type { ListPlace } from '#/ui/lists/listPlace';
import { ListTop } from '#/ui/page/ListPage';
import { VerifyPage } from '../VerifyPage';
import { AssignmentsList } from './AssignmentsList';
import { ChoicePicker } from './ChoicePicker';
import { LAST_30_DAYS, usePresetDateRanges } from './presetDateRanges';
import { useLocationOptions } from './useLocationOptions';

/**
 * Its value stands for no school and isn't sent: Summary turns it into an empty list of ids.
 */
const ALL = { value: '0', label: t('All') };

/** How far the assignments of each day are verified. What is chosen here belongs to one organisation. */
export const SubAssignmentsAdminVerify = ({ place }: { place: ListPlace }) => {
  const orgId = useSelectedOrgId();
  // The key makes React start a new Summary when the organisation changes. Without it, a school
  // chosen in one organisation would be asked about in the next.
  return <Summary key={orgId} orgId={orgId} place={place} />;
};

const Summary = ({ orgId, place }: { orgId?: string | null; place: ListPlace }) => {
  // Ranges to come are left out, since daysToAskAbout moves only the end of a range back to today.
  const presets = usePresetDateRanges(false);
  const locations = [ALL, ...useLocationOptions(orgId)];
  // The state holds the preset and not its dates, so the range still moves along when the day
  // changes.
  const [dateRange, setDateRange] = useState(LAST_30_DAYS);
  const [locationId, setLocationId] = useState(ALL.value);
  // One state serves both pickers, so they can't be open together; undefined means that neither
  // is.
  const [opened, setOpened] = useState<'dateRange' | 'location'>();
  const close = () => setOpened(undefined);

  return (
    <VerifyPage
      title={t(isIos ? 'Verify substitute assignments' : 'Verify sub assignments')}
      choices={
        <>
          <FormOption label={t('Date Range')} value={dateRange.label} onPress={() => setOpened('dateRange')} />
          <FormOption
            label={t('School')}
            value={locations.find(({ value }) => value === locationId)?.label}
            onPress={() => setOpened('location')}
          />
        </>
      }
    >
      {orgId ? (
        <AssignmentsList
          orgId={orgId}
          locationIds={locationId === ALL.value ? [] : [locationId]}
          dateRange={dateRange}
          place={place}
        />
      ) : (
        <ListTop />
      )}
      <ChoicePicker
        label={t('Date Range')}
        isOpen={opened === 'dateRange'}
        close={close}
        options={presets}
        value={dateRange.value}
        onChange={(chosen) => setDateRange(presets.find(({ value }) => value === chosen) ?? dateRange)}
      />
      <ChoicePicker
        label={t('School')}
        isOpen={opened === 'location'}
        close={close}
        options={locations}
        value={locationId}
        onChange={setLocationId}
      />
    </VerifyPage>
  );
};
