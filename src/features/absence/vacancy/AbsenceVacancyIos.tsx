/*
 * Lays out what one position asks of substitutes: switches on how the vacancy is offered, a way to
 * its notes, and a section for each day with its shifts. The page molecule delivers entriesByDay
 * already grouped, so here it is only mapped to rows. Changes are dispatched as vacancy actions,
 * while notes, assignment and shift details open on other pages through the callbacks. Adding a
 * shift does both: it dispatches the new shift and then opens it under the id it was just given.
 */
import { StyleSheet, View } from 'react-native';
import { Can } from '#/core/access/Can';
import { PermissionEnum } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { PageBody } from '#/ui/page/PageBody';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { touchSlop } from '#/ui/theme/touchSlop';
import { AbsenceVacancyAction, AbsenceVacancyDetailAction, AbsenceVacancyDetailId, dateStr } from '../machine';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { useLeaveOnceGone } from '../screen/useLeaveOnceGone';
import { AssignedSub } from './AssignedSub';
import { absenceVacancyPageMolecule } from './absenceVacancyPageMolecule';
import { ShiftRow } from './ShiftRow';
import { useDispatchVacancyAction } from './useVacancyActions';

type Props = {
  goBack: () => void;
  toNotesPage: () => void;
  /**
   * A shift's page needs both parts: the day, and the shift's id, which may be a local one that
   * the server doesn't know yet.
   */
  toVacancyDetailPage: (date: string, detailId: AbsenceVacancyDetailId) => void;
  toAssignmentPage: () => void;
};

/** What an absence asks of substitutes for one position: how it is offered, and its shifts day by day. */
export const AbsenceVacancyIos = renderOnlyWhenFocused(
  ({ goBack, toNotesPage, toVacancyDetailPage, toAssignmentPage }: Props) => {
    const page = useLoadedAbsenceV2Selector(useMolecule(absenceVacancyPageMolecule));
    // The switches dispatch toggles that carry no value. What they show comes from page, so the
    // store stays the one source of their state.
    const dispatch = useDispatchVacancyAction();
    // An empty list of days leaves nothing to show for this position, so the page is left through
    // goBack.
    useLeaveOnceGone(page.entriesByDay.length === 0, goBack);

    const addShift = (date: string, basedOn: AbsenceVacancyDetailId) => {
      // Kept in a variable because its newIdSuffix is needed again below: the id handed to the
      // next page must come from the very action that was dispatched.
      const action = AbsenceVacancyDetailAction.addEntry({ basedOn });
      dispatch(AbsenceVacancyAction.detailAction(action));
      // Runs after the dispatch because the detail page looks up its shift, and leaves again when
      // it finds no times for it.
      toVacancyDetailPage(date, AbsenceVacancyDetailId.localOnly({ uniqueId: action.newIdSuffix }));
    };

    return (
      <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title: page.title })}>
        <PageBody>
          <AbsenceFormSwitch
            label={t('Hide from subs')}
            value={page.hideFromSubs}
            onChange={() => dispatch(AbsenceVacancyAction.toggleHoldForManualFill())}
          />
          {page.showAllowSubToAcceptPart && (
            <Can do={[PermissionEnum.AbsVacOverridePartialFillMode]} orgId={page.orgId}>
              <AbsenceFormSwitch
                label={t('Allow sub to accept part')}
                value={page.allowSubToAcceptPart}
                onChange={() => dispatch(AbsenceVacancyAction.toggleAllowSubToAcceptPart())}
              />
            </Can>
          )}
          <AbsenceFormOption
            label={t('Notes to substitute')}
            value={t('Edit')}
            onPress={toNotesPage}
            error={page.noteError && { type: 'message', message: t('Max character length of 1500 exceeded') }}
          />
          {page.showAssignToWholeVacancy && (
            <AssignedSub title={t('Prearrange sub for all details')} toAssignmentPage={toAssignmentPage} />
          )}
          {page.entriesByDay.map(({ date, canAddShift, entries }) => {
            // The new shift is based on the day's last one: with shifts A and B it takes B. A day
            // without shifts gives undefined, and then no button is drawn.
            const last = entries.at(-1);
            // Shift rows are keyed by the server's id where there is one and otherwise by the
            // local one, so a shift that was just added has a key as well.
            return (
              <View key={date}>
                <View style={styles.day}>
                  <AbsenceTypography variant="bold" style={styles.date}>
                    {dateStr.toDayOfWeekFormat(date)}
                  </AbsenceTypography>
                  {canAddShift && last && (
                    <Touchable
                      accessibilityRole="button"
                      accessibilityLabel={`${t('Add shift')}, ${dateStr.toDayOfWeekFormat(date)}`}
                      hitSlop={touchSlop(LINE)}
                      onPress={() => addShift(date, last.id)}
                    >
                      <AbsenceTypography variant="mainText" style={styles.link}>
                        {t('Add shift')}
                      </AbsenceTypography>
                    </Touchable>
                  )}
                </View>
                {entries.map((entry) => (
                  <ShiftRow
                    key={entry.id.type === 'fromServer' ? entry.id.serverId : entry.id.uniqueId}
                    {...entry}
                    showsFill={!page.isCreate}
                    onPress={() => toVacancyDetailPage(date, entry.id)}
                  />
                ))}
              </View>
            );
          })}
        </PageBody>
      </AbsenceScreenWrapper>
    );
  },
);

/**
 * Sizes the touch area of the link. It can stand below the component because it is read on render,
 * after the module has run.
 */
const LINE = getResponsiveValue(24);

const styles = StyleSheet.create({
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(10),
    backgroundColor: colorsV2.gray10,
  },
  date: { flexShrink: 1 },
  link: { color: colorsV2.blue100 },
});
