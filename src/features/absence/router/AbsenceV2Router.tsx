/*
 * Chooses by the state in the store what stands in the place of the form. The route's parameter
 * matters only until the machine has been told which absence is wanted; after that the view itself
 * says what is open. The pages are mounted only inside the provider of the loaded absence.
 */
import type { PropsWithChildren } from 'react';
import { shallowEqual } from 'react-redux';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useAppSelector } from '#/core/store/rootState';
import { LoadedAbsenceV2Provider } from '../screen/LoadedAbsenceV2Provider';
import { selectAbsenceRouterView } from './absenceRouterView';
import { ClearWarningDialog } from './ClearWarningDialog';
import { Deleted } from './Deleted';
import { Idle } from './Idle';
import { Loading } from './Loading';
import { MutationModal } from './MutationModal';
import { Reset } from './Reset';
import { Router } from './Router';

/** Everything that is done to one absence, from its choice until it is saved or deleted. */
export function AbsenceV2Router() {
  const { editingAbsence } = useRouteParams(ABSENCE_CREATE_EDIT_FORM_ROUTE);
  return (
    <RouterWrapper absenceId={editingAbsence}>
      <Router />
    </RouterWrapper>
  );
}

function RouterWrapper({ absenceId, children }: PropsWithChildren<{ absenceId?: string | null }>) {
  // The view is compared field by field, so an equal one that was built anew causes no render.
  const view = useAppSelector(selectAbsenceRouterView, shallowEqual);
  switch (view.kind) {
    // It is still unknown what the person may do.
    case 'empty':
      // This view doesn't say yet whether the absence is new, so the title follows from the route:
      // no id means a new one.
      return <Loading isCreate={!absenceId} />;
    case 'waitingForParameters':
      return <Idle absenceId={absenceId} />;
    case 'waitingForReset':
      return <Reset isCreate={view.isCreate} />;
    case 'loading':
      return <Loading isCreate={view.isCreate} />;
    case 'loadingFailed':
      return <Loading isCreate={view.isCreate} error={view.error} />;
    case 'deleted':
      return <Deleted absenceId={view.absenceId} />;
    case 'loaded':
    case 'saving':
    case 'readyToClear':
      // The three kinds return the same tree, so React keeps the pages mounted, with what is typed
      // on them, when a save starts or the question comes up. Only the dialog beside them changes.
      return (
        <LoadedAbsenceV2Provider>
          {children}
          {view.kind === 'saving' && <MutationModal mutation={view.mutation} />}
          {view.kind === 'readyToClear' && <ClearWarningDialog movingToCreate={view.movingToCreate} />}
        </LoadedAbsenceV2Provider>
      );
  }
}
