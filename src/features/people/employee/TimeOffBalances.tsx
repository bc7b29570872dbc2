/*
 * Shows a table of leave balances for one employee in one organisation, with column heads above
 * the rows. `useTimeOffBalances` supplies the rows, the format for durations and the queries
 * behind them. The same queries drive `QueryContent` and `useAskWhenUncovered`. If there are no
 * balances, a note takes the place of the whole table, heads included.
 */
import { View } from 'react-native';
import { useTimeOffBalances } from '#/core/organisation/useTimeOffBalances';
import { t } from '#/core/text';
import { BalanceColumns, BalanceRow } from '#/ui/balances/BalanceRow';
import { NoRecords } from '#/ui/page/NoRecords';
import { QueryContent } from '#/ui/page/QueryContent';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

/** What a person has of each kind of leave in this school year. */
export function TimeOffBalances({ employeeId, orgId }: { employeeId: string; orgId: string }) {
  const { absenceReasonBalances, defaultDurationFormat, queries } = useTimeOffBalances({ employeeId, orgId });
  useAskWhenUncovered(queries);
  return (
    <SectionWrapper>
      <SectionTitle title={t('Time off balances')} />
      <QueryContent query={queries}>
        {() =>
          absenceReasonBalances.length > 0 ? (
            <View style={edgeToEdge}>
              <BalanceColumns />
              {absenceReasonBalances.map((balance, index) => (
                <BalanceRow
                  key={balance.id}
                  balance={balance}
                  format={defaultDurationFormat}
                  isShaded={index % 2 === 1}
                />
              ))}
            </View>
          ) : (
            <NoRecords title={t('No balance defined')} />
          )
        }
      </QueryContent>
    </SectionWrapper>
  );
}

/**
 * The negative margin widens the table by `SIDE_PADDING_IOS` on both sides, so it must match the
 * side padding around it for the shaded rows to reach the edges.
 */
const edgeToEdge = { marginHorizontal: -SIDE_PADDING_IOS };
