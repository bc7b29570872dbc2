/*
 * Draws the page of one shift: its substitute, times, location, codes and the switch for needing a
 * substitute, each held back by the page's flags where it may not be changed. The values come from
 * one molecule for the shift in scope, and code names are looked up by id in the organisation's
 * lists. Pressing a time, the location or a code opens a MainPicker of the matching type, which
 * dispatches the choice itself, so nothing is handed back here. Adding and removing go through the
 * vacancy dispatch instead, as they change the list this shift belongs to, and both return to the
 * previous page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Can } from '#/core/access/Can';
import { PermissionEnum } from '#/core/api/schema.generated';
import { useAccountingCodes } from '#/core/organisation/useAccountingCodes';
import { usePayCodes } from '#/core/organisation/usePayCodes';
import { t } from '#/core/text';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import { nextFrame } from '#/core/utils/nextFrame';
import { useScrollingTop } from '#/ui/page/ListPage';
import { PageBody } from '#/ui/page/PageBody';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import {
  AbsenceVacancyAction,
  AbsenceVacancyDetailAction,
  AbsenceVacancyDetailEntryAction,
  type AllocationsById,
  dateStr,
} from '../machine';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2DateMolecule, absenceV2VacancyDetailIdMolecule, useMolecule } from '../screen/scopes';
import { useLeaveOnceGone } from '../screen/useLeaveOnceGone';
import { AssignedSub } from './AssignedSub';
import { absenceVacancyDetailPageMolecule } from './absenceVacancyDetailPageMolecule';
import { FillChip } from './FillChip';
import { MainPicker, type PickerType } from './MainPicker';
import { useDetailDispatch, useDispatchVacancyAction } from './useVacancyActions';

type Props = { goBack: () => void; toAccountingCodeScreen: () => void; toAssignmentPage: () => void };

const { AbsVacViewAccountCode, AbsVacViewPayCode } = PermissionEnum;

/**
 * The keys match the values of page.accountingCodeError, which indexes this table directly. The
 * texts stay untranslated here and pass through t on render.
 */
const accountingCodeMessages = {
  incompleteAccountingCodes: 'Incomplete allocations.',
  wrongAccountingCodeAllocationSum: 'Allocations do not sum to 100%',
};

/** One shift of a position's vacancy: when, where, on whose account, and who takes it. */
export const AbsenceVacancyDetailIos = renderOnlyWhenFocused(
  ({ goBack, toAccountingCodeScreen, toAssignmentPage }: Props) => {
    const page = useLoadedAbsenceV2Selector(useMolecule(absenceVacancyDetailPageMolecule));
    const date = useMolecule(absenceV2DateMolecule);
    const detailId = useMolecule(absenceV2VacancyDetailIdMolecule);
    // Takes actions on this one shift, here just the substitute switch. The dispatch below it
    // takes actions on the vacancy, which adding and removing need.
    const dispatch = useDetailDispatch();
    const dispatchVacancyAction = useDispatchVacancyAction();
    // The page gives only the pay code's id; this list gives its name. An id not found in it reads
    // 'Select...', the same as no pay code.
    const payCodes = usePayCodes(page.orgId);
    const { accountingCodes } = useAccountingCodes(page.orgId);
    const isSmall = useScrollingTop();
    // One value for all pickers, so at most one is open at a time; undefined closes it.
    const [picker, openPicker] = useState<PickerType>();

    const { times, accountingCode, conflictError } = page;
    // Missing times stand for a shift that is no longer there. The body below is drawn only with
    // times, so nothing reads times.from or times.to in the meantime.
    useLeaveOnceGone(times === undefined, goBack);

    // Bases the new shift on this one and returns to the previous page without opening it. The
    // vacancy page's own button does open the shift it adds.
    const add = () => {
      const action = AbsenceVacancyDetailAction.addEntry({ basedOn: detailId });
      dispatchVacancyAction(AbsenceVacancyAction.detailAction(action));
      goBack();
    };
    const remove = async () => {
      goBack();
      // Until then the page is still there, and would look for its shift.
      await nextFrame();
      // The page may be unmounted by now. The call still has what it needs, because detailId and
      // the dispatch were captured by the render that drew the button.
      dispatchVacancyAction(AbsenceVacancyAction.detailAction(AbsenceVacancyDetailAction.removeEntry({ detailId })));
    };

    // Adding a shift hangs on the same flag as editing times. When neither button may be shown,
    // this is false and the page gets no footer, rather than an empty box with its gaps.
    const buttons = (page.canEditTimes || page.showRemoveButton) && (
      <View style={styles.buttons}>
        {page.canEditTimes && (
          <UniversalButton title={t('Add a shift to this day')} variant="secondary" onPress={add} />
        )}
        {page.showRemoveButton && (
          <UniversalButton title={t('Remove this shift')} variant="borderlessDanger" onPress={() => void remove()} />
        )}
      </View>
    );
    // The accounting code row has two ways on: with type 'multiple' it leads to the screen that
    // splits the percentages, otherwise it opens the picker. A time conflict marks both time rows,
    // but only the end time carries the message with the conflicting range.
    return (
      <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title: page.title })}>
        {times && (
          <PageBody footer={buttons} footerScrolls={isSmall}>
            <View style={styles.header}>
              <AbsenceTypography variant="subheader">{dateStr.toDayOfWeekFormat(date)}</AbsenceTypography>
              {page.chip && <FillChip fill={page.chip} />}
            </View>
            {(page.canAssign || page.assignment) && (
              <AssignedSub
                title={page.assignedSubTitle}
                assignment={page.assignment}
                disabled={whyDisabled(page)}
                toAssignmentPage={toAssignmentPage}
              />
            )}
            <AbsenceFormOption
              label={t('From')}
              value={minutesFromMidnightToFormatString(times.from)}
              disabled={!page.canEditTimes}
              onPress={() => openPicker('startTime')}
              error={conflictError && { type: 'anonymous' }}
            />
            <AbsenceFormOption
              label={t('To')}
              value={minutesFromMidnightToFormatString(times.to)}
              disabled={!page.canEditTimes}
              onPress={() => openPicker('endTime')}
              error={
                conflictError && {
                  type: 'message',
                  message: t('Times conflict with detail from {{from}} to {{to}}', {
                    from: minutesFromMidnightToFormatString(conflictError.conflictsWith.from),
                    to: minutesFromMidnightToFormatString(conflictError.conflictsWith.to),
                  }),
                }
              }
            />
            <AbsenceFormOption
              label={t('Location')}
              value={page.locationName}
              disabled={!page.canEditLocation}
              onPress={() => openPicker('location')}
            />
            <Can do={[AbsVacViewPayCode]}>
              <AbsenceFormOption
                label={t('Pay code')}
                value={payCodes.find(({ id }) => id === page.payCodeId)?.name ?? t('Select...')}
                disabled={!page.canEditPayCode}
                onPress={() => openPicker('payCode')}
              />
            </Can>
            <Can do={[AbsVacViewAccountCode]}>
              <AbsenceFormOption
                label={t('Accounting code')}
                value={accountingCode && nameCode(accountingCode, accountingCodes)}
                disabled={!page.canEditAccountingCode}
                onPress={() =>
                  accountingCode?.type === 'multiple' ? toAccountingCodeScreen() : openPicker('accountingCode')
                }
                error={
                  page.accountingCodeError && {
                    type: 'message',
                    message: t(accountingCodeMessages[page.accountingCodeError]),
                  }
                }
              />
            </Can>
            {page.showNeedsSub && (
              <AbsenceFormSwitch
                label={t('Needs Substitute')}
                value={page.needsSub}
                disabled={!page.canEditNeedsSub}
                onChange={() => dispatch(AbsenceVacancyDetailEntryAction.toggleNeedsReplacement())}
              />
            )}
          </PageBody>
        )}
        {picker && <MainPicker type={picker} onClose={() => openPicker(undefined)} />}
      </AbsenceScreenWrapper>
    );
  },
);

/**
 * The order decides which reason wins. With canAssign false and disableAssignmentActions true the
 * result is 'noPermissions', so AssignedSub doesn't suggest that saving would help. Undefined
 * leaves the row pressable.
 */
function whyDisabled(page: { canAssign: boolean; disableAssignmentActions: boolean }) {
  if (!page.canAssign) return 'noPermissions';
  return page.disableAssignmentActions ? 'dirtyForm' : undefined;
}

/**
 * A single code missing from the list gives undefined, so the row stands without a value. The last
 * line takes whatever is neither 'single' nor 'none' as multiple.
 */
function nameCode(code: AllocationsById, codes: readonly { id: string; name: string }[]) {
  if (code.type === 'single') return codes.find(({ id }) => id === code.id)?.name;
  return code.type === 'none' ? t('None') : t('Multiple');
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(12),
  },
  buttons: { gap: getResponsiveValue(8) },
});
