/*
 * Shows one person's day: date, presence and a block for each position. The person comes from the
 * check-in slice, whose record useFreshRecord takes over and can refresh; the day comes from the
 * context of the surrounding stack. Going back is an action on the slice, not a step of the
 * navigator, and the page must keep rendering for a while after the slice has moved on.
 */
import { use, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { PageFrame } from '#/ui/page/PageFrame';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { colors, colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AdminEmployeeCheckInListActions, selectAdminEmployeeCheckInList } from '../adminEmployeeCheckInList';
import { KeptListContext } from '../list/KeptList';
import { nameOf } from '../nameOf';
import { PositionBlock } from './PositionBlock';
import { useFreshRecord } from './useFreshRecord';

/** One employee's check-ins of the day. */
export const AdminEmployeeCheckInDetail = () => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(selectAdminEmployeeCheckInList);
  // While it leaves, the page still shows who was on it.
  const [lastSeen, setLastSeen] = useState(page);
  // Setting state while rendering is allowed here because the condition is false on the next pass;
  // without it React would render for ever.
  if (page.type === 'detail' && page !== lastSeen) setLastSeen(page);
  // The current page goes first, since lastSeen catches up only on the next pass.
  const detail = page.type === 'detail' ? page : lastSeen;
  // In the detail state this starts the list anew, with today and without filters.
  const goBack = () => dispatch(AdminEmployeeCheckInListActions.goToList());
  useOnBackAndroid({ cb: goBack });
  // Reached only if the page was mounted outside the detail state, since lastSeen otherwise holds
  // a detail.
  if (detail.type !== 'detail') throw new Error(`AdminEmployeeCheckInDetail rendered in ${page.type} state`);

  const { record, refresh } = useFreshRecord(detail.checkInReportItem);
  // Whatever isn't taken out here stays in person, from which the title is made.
  const { absence, positions, present, ...person } = record;
  // The slice's detail state has no date. The stack remembers that of the last list shown, which
  // is the day this record belongs to.
  const { date } = use(KeptListContext);
  return (
    <PageFrame title={nameOf(person)} onBack={isIos ? goBack : undefined} onRefresh={refresh}>
      <View style={styles.row}>
        <Text style={styles.label}>{t('Date')}</Text>
        <Text style={styles.text}>{formatIsoDateIfPossible(date, 'EEE, MMM d')}</Text>
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>Status</Text>
        <View style={styles.presence}>
          <PresenceStatus present={present} />
          <Text style={styles.text}>{present ? 'Present' : 'Not Present'}</Text>
        </View>
      </View>
      {positions
        ?.filter((position) => position !== null)
        .map((position, index) => (
          <PositionBlock
            key={position.positionId}
            position={position}
            absenceId={absence?.absenceId}
            isFirst={index === 0}
          />
        ))}
    </PageFrame>
  );
};

/**
 * Hidden from screen readers, because the words beside it say the same.
 */
const PresenceStatus = ({ present }: { present: boolean }) => (
  <Text aria-hidden style={[styles.dot, { color: present ? colorsV2.green80 : colorsV2.gray60 }]}>
    •
  </Text>
);

/**
 * Shared by texts and dot: the dot's font of 28 would otherwise make its row higher than the
 * others.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(14),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  presence: { flexDirection: 'row', gap: getResponsiveValue(4) },
  label: { fontSize: getResponsiveValue(16), lineHeight: LINE, fontWeight: 'bold', color: colors.black },
  text: { fontSize: getResponsiveValue(16), lineHeight: LINE, color: colors.black },
  dot: { fontSize: getResponsiveValue(28), lineHeight: LINE },
});
