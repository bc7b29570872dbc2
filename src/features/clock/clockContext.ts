import { useState } from 'react';
import { type RootState, useAppSelector } from '#/core/store/rootState';
import type { ClockState, FlowState } from './machine';

type WithFlow = Extract<FlowState, { type: 'employee' | 'employeeAndSubstitute' | 'activeSubstitute' }>;
type KindWithFlow = WithFlow['type'];
type FlowOf<Kind extends KindWithFlow> = { [Data in WithFlow as Data['type']]: Data }[Kind];

interface Tagged {
  readonly type: string;
}

export const useClockSelector = <Result>(selector: (clock: ClockState) => Result) =>
  useAppSelector(({ clock }) => selector(clock));

/**
 * Makes a hook for pages that show one kind of state. It is given the kinds that the page can show. While the clock has
 * moved on and the page is leaving, it keeps the last of them.
 */
export const createVariantSelectorHook = <Value extends Tagged>(
  name: string,
  selector: (state: RootState) => Value | undefined,
) =>
  // biome-ignore lint/correctness/noComponentHookFactories: each hook below is made once, when the app loads
  function useVariantSelector<Type extends Value['type']>(...types: Type[]): Extract<Value, { type: Type }> {
    const [select] = useState(() => {
      let last: Extract<Value, { type: Type }> | undefined;
      return (state: RootState) => {
        const value = selector(state);
        if (types.some((type) => type === value?.type)) last = value as typeof last;
        if (last) return last;
        const expected = `expected type to be "${types.join(',')}", got "${value?.type}"`;
        throw `Variant context hook for variant selector "${name}" called with improper variant value: ${expected}`;
      };
    });
    return useAppSelector(select);
  };

const selectData = ({ clock }: RootState) => (clock.type === 'midFlow' ? clock.data : undefined);

/** The choices of somebody of one kind. */
const selectFlow =
  <Kind extends KindWithFlow>(kind: Kind) =>
  (state: RootState) => {
    const data = selectData(state);
    return data?.type === kind ? (data as FlowOf<Kind>).flow : undefined;
  };

export const useClockContext = createVariantSelectorHook('Clock', ({ clock }) => clock);
export const useClockFlowContext = createVariantSelectorHook('ClockFlow', selectData);
export const useClockEmployeeFlowContext = createVariantSelectorHook('ClockEmployeeFlow', selectFlow('employee'));
export const useClockEmployeeAndSubstituteFlowContext = createVariantSelectorHook(
  'ClockEmployeeAndSubstituteFlow',
  selectFlow('employeeAndSubstitute'),
);
export const useClockSubstituteFlowContext = createVariantSelectorHook(
  'ClockSubstituteFlow',
  selectFlow('activeSubstitute'),
);
