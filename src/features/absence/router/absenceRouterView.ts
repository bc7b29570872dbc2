/*
 * Reduces the state of the absence to the few facts that decide what the flow shows. Each state
 * type becomes a view of the same kind, and a missing state becomes 'empty'. Each call builds a
 * new object, so two equal views are different references and have to be compared by content.
 */
import type { RootState } from '#/core/store/rootState';
import type { AbsenceLoadingError, AbsenceV2ActiveMutationState } from '../machine';

/** What the flow shows. Changes inside the form don't touch it. */
export type AbsenceRouterView =
  | { kind: 'empty' | 'waitingForParameters' | 'loaded' }
  | { kind: 'waitingForReset' | 'loading'; isCreate: boolean }
  | { kind: 'loadingFailed'; isCreate: boolean; error: AbsenceLoadingError }
  | { kind: 'saving'; mutation: AbsenceV2ActiveMutationState }
  | { kind: 'readyToClear'; movingToCreate: boolean }
  | { kind: 'deleted'; absenceId?: string };

export function selectAbsenceRouterView({ absenceV2: state }: RootState): AbsenceRouterView {
  if (!state) return { kind: 'empty' };
  switch (state.type) {
    case 'waitingForReset':
      return { kind: state.type, isCreate: state.parameters.type === 'create' };
    case 'loading':
      return { kind: state.type, isCreate: state.opening.parameters.type === 'create' };
    case 'loadingFailed':
      return { kind: state.type, isCreate: state.opening.parameters.type === 'create', error: state.error };
    case 'saving':
      return { kind: state.type, mutation: state.mutation };
    case 'readyToClear':
      return { kind: state.type, movingToCreate: state.newParameters.type === 'create' };
    case 'deleted':
      return { kind: state.type, absenceId: state.absenceId };
    default:
      // Left here are the types without extras. What they carry, such as the chosen employee, is
      // dropped on purpose of the view: it would make the view differ without changing what is
      // shown.
      return { kind: state.type };
  }
}
