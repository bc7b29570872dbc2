/*
 * Lists the timesheets of one organisation and school year beneath the pickers for both. The outer
 * component holds the choice and the list's place, and the inner one, which is rendered only when
 * focused, hands the choice to useTimesheetV2List and draws a HistoryItem for each sheet. A pick
 * goes back up through setChoice, and the new choice leads the hook to another question.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { LongList } from '#/ui/lists/LongList';
import { createListPlace, type ListPlace } from '#/ui/lists/listPlace';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { colors } from '#/ui/theme/colors';
import { HistoryItem } from './HistoryItem';
import { type ListChoice, useTimesheetV2List } from './useTimesheetV2List';

/** Somebody's timesheets of one school year. After a look into one of them the list is where it was left. */
export const TimesheetsListScreen = () => {
  // The function is passed without a call, so React runs it on the first render only and the place
  // stays the same object from then on. It is held out here because the component below depends on
  // the focus.
  const [place] = useState(createListPlace);
  // Empty until something is picked: the hook then takes the only membership, if there is just
  // one, and the current school year.
  const [choice, setChoice] = useState<ListChoice>({});
  return <Timesheets place={place} choice={choice} setChoice={setChoice} />;
};

type Props = { place: ListPlace; choice: ListChoice; setChoice: (choice: ListChoice) => void };

/**
 * The pickers stand outside of QueryContent, so they can be used while the sheets load or when
 * loading them fails. Without `queries` they are all that is shown. The year is checked once more
 * inside, since the questions can be there before a year is known, and each row needs its dates.
 * The list's `question` changes with the organisation and the year.
 */
const Timesheets = renderOnlyWhenFocused(({ place, choice, setChoice }: Props) => {
  const list = useTimesheetV2List(choice, setChoice);
  const { selectedYear, queries } = list;
  return (
    <PageFrame title={t('Timesheets')} hasOwnTitle isFirst scrolls={false}>
      {isIos && <PageTitle title={t('Timesheets')} />}
      <View style={styles.choices}>
        {list.showOrgUserSelection && (
          <OptionRow
            label={t('Org')}
            options={list.orgUsers}
            value={list.selectedOrgUser?.id}
            valueLabel={list.selectedOrgUser ? undefined : `${t('select')}...`}
            onChange={list.selectOrgUser}
          />
        )}
        <OptionRow
          label={t('School Year')}
          options={list.schoolYears}
          value={list.selectedYearLabel}
          onChange={list.selectYear}
        />
      </View>
      {queries && (
        <QueryContent query={queries}>
          {() =>
            selectedYear && (
              <LongList
                rows={list.timesheetHistory}
                keyExtractor={({ id }) => id}
                renderItem={(timesheet) => <HistoryItem timesheet={timesheet} schoolYear={selectedYear} />}
                emptyText={t('No records')}
                question={`${list.selectedOrgUser?.id} ${list.selectedYearLabel}`}
                place={place}
              />
            )
          }
        </QueryContent>
      )}
    </PageFrame>
  );
});

const styles = StyleSheet.create({ choices: { borderBottomWidth: 1, borderBottomColor: colors.grey5 } });
