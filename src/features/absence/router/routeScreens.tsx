/*
 * Connects the routes of an absence with its pages. Each component reads its route's parameters,
 * wraps the page in providers that say which day, position or shift it is about, and hands it
 * callbacks that navigate or go back. Parameters carry just dates and ids; the absence itself
 * stays in the store. Pages opened for a day use OpenDateProvider, which reads the loaded absence
 * and therefore has to stand inside LoadedAbsenceV2Provider. Two pages also dispatch an action on
 * their way back, before the navigation happens.
 */
import {
  ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE,
  ABSENCE_NEEDS_REPLACEMENT_ROUTE,
  ABSENCE_NOTES_ROUTE,
  ABSENCE_POSITION_ROUTE,
  ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE,
  ABSENCE_SELECT_SUBSTITUTE_ROUTE,
  ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE,
  ABSENCE_VACANCY_DETAIL_ROUTE,
  ABSENCE_VACANCY_NOTES_ROUTE,
  ABSENCE_VACANCY_ROUTE,
  EDIT_DAY_ROUTE,
  EDIT_REASONS_ROUTE,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { AbsenceEditDayIos } from '../day/AbsenceEditDayIos';
import { CreateAbsenceEditPositions as EditPositionsPage } from '../day/CreateAbsenceEditPositions';
import { AbsenceFormV2Ios } from '../form/AbsenceFormV2Ios';
import {
  AbsenceReasonAction,
  AbsenceV2Action,
  AbsenceV2DaysAction,
  AbsenceV2FormAction,
  AbsenceV2UIAction,
} from '../machine';
import { AbsenceNotesScreenV2Ios } from '../notes/AbsenceNotesScreenV2Ios';
import { CreateAbsenceEditReasonsV2Ios } from '../reasons/CreateAbsenceEditReasonsV2Ios';
import { AbsenceNeedsReplacementPageIos } from '../replacement/AbsenceNeedsReplacementPageIos';
import { AbsenceNeedsReplacementPeriodsPageIos } from '../replacement/AbsenceNeedsReplacementPeriodsPageIos';
import { OpenDateProvider } from '../screen/OpenDateProvider';
import {
  AbsenceV2AssignSubstituteProvider,
  AbsenceV2DateProvider,
  AbsenceV2PositionIdProvider,
  AbsenceV2VacancyDetailIdProvider,
} from '../screen/scopes';
import { AbsenceV2SubstituteFiltersIos } from '../substitutes/AbsenceV2SubstituteFiltersIos';
import { AbsenceV2SubstituteListIos } from '../substitutes/AbsenceV2SubstituteListIos';
import { AbsenceVacancyDetailAccountingCodeIos } from '../vacancy/AbsenceVacancyDetailAccountingCodeIos';
import { AbsenceVacancyDetailIos } from '../vacancy/AbsenceVacancyDetailIos';
import { AbsenceVacancyIos } from '../vacancy/AbsenceVacancyIos';
import { AbsenceVacancyNotesScreenV2Ios } from '../vacancy/AbsenceVacancyNotesScreenV2Ios';

// The pages know no routes. Each of these tells one what it is about, and where its links lead.

export function CreateAbsenceFormV2() {
  // No goBack is passed, since the form is the page from which the others are opened. Links about
  // a day carry its date, the vacancy link carries a position, and the notes need neither.
  const { navigate } = useTypedNavigation();
  return (
    <AbsenceFormV2Ios
      toDayScreen={(date) => navigate(EDIT_DAY_ROUTE, { date })}
      toPositionScreen={(date) => navigate(ABSENCE_POSITION_ROUTE, { date })}
      toReasonScreen={(date) => navigate(EDIT_REASONS_ROUTE, { date })}
      toNeedsReplacementScreen={(date) => navigate(ABSENCE_NEEDS_REPLACEMENT_ROUTE, { date })}
      toNotesScreen={() => navigate(ABSENCE_NOTES_ROUTE)}
      toVacancyScreen={(positionId) => navigate(ABSENCE_VACANCY_ROUTE, { positionId })}
    />
  );
}

/**
 * The links pass on the date from the route, not the one the provider settled on. Each page opened
 * from here has its own OpenDateProvider, which works out afresh whether that date shares its
 * details with others.
 */
export function CreateAbsenceEditDayV2() {
  const { date } = useRouteParams(EDIT_DAY_ROUTE);
  const { goBack, navigate } = useTypedNavigation();
  return (
    <OpenDateProvider date={date}>
      <AbsenceEditDayIos
        goBack={goBack}
        toPositionScreen={() => navigate(ABSENCE_POSITION_ROUTE, { date })}
        toReasonScreen={() => navigate(EDIT_REASONS_ROUTE, { date })}
        toNeedsReplacementScreen={() => navigate(ABSENCE_NEEDS_REPLACEMENT_ROUTE, { date })}
      />
    </OpenDateProvider>
  );
}

/**
 * OpenDateProvider may show another date than the route's. If 2026-03-05 and 2026-03-06 share
 * their details and the route says 2026-03-06, the page gets 2026-03-05, the first of them. A date
 * that was not shared on opening is passed as it is.
 */
export function CreateAbsenceEditPositions() {
  const { date } = useRouteParams(ABSENCE_POSITION_ROUTE);
  const { goBack } = useTypedNavigation();
  return (
    <OpenDateProvider date={date}>
      <EditPositionsPage goBack={goBack} />
    </OpenDateProvider>
  );
}

/**
 * Notes here belong to the absence as a whole, so the page needs no parameters and no scope. Those
 * of a vacancy have their own page, scoped to a position.
 */
export function AbsenceNotesScreen() {
  const { goBack } = useTypedNavigation();
  return <AbsenceNotesScreenV2Ios goBack={goBack} />;
}

export function CreateAbsenceEditReasonsV2() {
  const { date } = useRouteParams(EDIT_REASONS_ROUTE);
  const { goBack } = useTypedNavigation();
  const dispatch = useAppDispatch();
  return (
    <OpenDateProvider date={date}>
      <CreateAbsenceEditReasonsV2Ios
        goBack={(isForAllDays) => {
          // Leaving the page is itself a change to the form. With isForAllDays the date is left
          // out, so the action is not tied to the day that was opened.
          const action = AbsenceV2DaysAction.reasonAction({
            action: AbsenceReasonAction.leaveMultiReasons(),
            date: isForAllDays ? undefined : date,
          });
          // The action is wrapped once per layer: reason, days, form, absence. It goes out before
          // goBack, so the page underneath comes back to a form that already knows of it.
          dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.daysAction(action)));
          goBack();
        }}
      />
    </OpenDateProvider>
  );
}

/**
 * The page covers all it shows for one day, so the position is known only once a link is followed;
 * it then joins the date in the parameters of the periods page.
 */
export function AbsenceNeedsReplacementScreen() {
  const { date } = useRouteParams(ABSENCE_NEEDS_REPLACEMENT_ROUTE);
  const { goBack, navigate } = useTypedNavigation();
  return (
    <OpenDateProvider date={date}>
      <AbsenceNeedsReplacementPageIos
        goBack={goBack}
        toPeriodScreen={(positionId) => navigate(ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE, { date, positionId })}
      />
    </OpenDateProvider>
  );
}

/**
 * Needs both scopes, because the periods are those of one position on one day. The date may be
 * swapped for the first shared one, while the position is used as given.
 */
export function AbsenceNeedsReplacementPeriodsScreen() {
  const { date, positionId } = useRouteParams(ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE);
  const { goBack } = useTypedNavigation();
  return (
    <OpenDateProvider date={date}>
      <AbsenceV2PositionIdProvider positionId={positionId}>
        <AbsenceNeedsReplacementPeriodsPageIos goBack={goBack} />
      </AbsenceV2PositionIdProvider>
    </OpenDateProvider>
  );
}

/**
 * A vacancy is found by its position alone, so there is no date scope here. The page supplies date
 * and detailId when a shift is opened. The link to the substitutes leaves out detailInfo, which
 * makes the assignment count for the whole vacancy.
 */
export function AbsenceVacancy() {
  const { positionId } = useRouteParams(ABSENCE_VACANCY_ROUTE);
  const { goBack, navigate } = useTypedNavigation();
  return (
    <AbsenceV2PositionIdProvider positionId={positionId}>
      <AbsenceVacancyIos
        goBack={goBack}
        toNotesPage={() => navigate(ABSENCE_VACANCY_NOTES_ROUTE, { positionId })}
        toVacancyDetailPage={(date, detailId) => navigate(ABSENCE_VACANCY_DETAIL_ROUTE, { positionId, date, detailId })}
        toAssignmentPage={() => navigate(ABSENCE_SELECT_SUBSTITUTE_ROUTE, { positionId })}
      />
    </AbsenceV2PositionIdProvider>
  );
}

/**
 * Takes the same position as the vacancy page that links here, so both read the same vacancy.
 */
export function AbsenceVacancyNotes() {
  const { positionId } = useRouteParams(ABSENCE_VACANCY_NOTES_ROUTE);
  const { goBack } = useTypedNavigation();
  return (
    <AbsenceV2PositionIdProvider positionId={positionId}>
      <AbsenceVacancyNotesScreenV2Ios goBack={goBack} />
    </AbsenceV2PositionIdProvider>
  );
}

/**
 * The date goes straight into AbsenceV2DateProvider, without the swap to a shared date: a detailId
 * belongs to the very day it was listed under. Unlike the vacancy page, this one sends detailInfo
 * along to the substitutes, so that the assignment is for this shift only.
 */
export function AbsenceVacancyDetail() {
  const { date, positionId, detailId } = useRouteParams(ABSENCE_VACANCY_DETAIL_ROUTE);
  const { goBack, navigate } = useTypedNavigation();
  return (
    <AbsenceV2DateProvider date={date}>
      <AbsenceV2PositionIdProvider positionId={positionId}>
        <AbsenceV2VacancyDetailIdProvider index={detailId}>
          <AbsenceVacancyDetailIos
            goBack={goBack}
            toAccountingCodeScreen={() =>
              navigate(ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE, { date, positionId, detailId })
            }
            toAssignmentPage={() =>
              navigate(ABSENCE_SELECT_SUBSTITUTE_ROUTE, { positionId, detailInfo: { date, id: detailId } })
            }
          />
        </AbsenceV2VacancyDetailIdProvider>
      </AbsenceV2PositionIdProvider>
    </AbsenceV2DateProvider>
  );
}

/**
 * Repeats the three scopes of the shift's page, because each screen is rendered by the navigator
 * on its own and inherits no provider from the page that opened it.
 */
export function AbsenceVacancyDetailAccountingCode() {
  const { date, positionId, detailId } = useRouteParams(ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE);
  const { goBack } = useTypedNavigation();
  return (
    <AbsenceV2DateProvider date={date}>
      <AbsenceV2PositionIdProvider positionId={positionId}>
        <AbsenceV2VacancyDetailIdProvider index={detailId}>
          <AbsenceVacancyDetailAccountingCodeIos goBack={goBack} />
        </AbsenceV2VacancyDetailIdProvider>
      </AbsenceV2PositionIdProvider>
    </AbsenceV2DateProvider>
  );
}

/**
 * Serves a whole vacancy and a single shift alike: the parameters are spread into the provider,
 * and a missing detailInfo means the vacancy. Opening the filters dispatches nothing, so a
 * cancellation reason already given survives that detour and is dropped only on going back.
 */
export function AbsenceSelectSub() {
  const params = useRouteParams(ABSENCE_SELECT_SUBSTITUTE_ROUTE);
  const { goBack, navigate } = useTypedNavigation();
  const dispatch = useAppDispatch();
  return (
    <AbsenceV2AssignSubstituteProvider {...params}>
      <AbsenceV2SubstituteListIos
        goBack={() => {
          // The reason given for one substitute's cancellation is not the next one's.
          dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.setAssignCancelData()));
          goBack();
        }}
        toFilters={() => navigate(ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE, params)}
      />
    </AbsenceV2AssignSubstituteProvider>
  );
}

/**
 * Must get the same parameters as the list, or the filters would be set for another scope than the
 * one being searched.
 */
export function AbsenceSelectSubFilters() {
  const params = useRouteParams(ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE);
  const { goBack } = useTypedNavigation();
  return (
    <AbsenceV2AssignSubstituteProvider {...params}>
      <AbsenceV2SubstituteFiltersIos goBack={goBack} />
    </AbsenceV2AssignSubstituteProvider>
  );
}
