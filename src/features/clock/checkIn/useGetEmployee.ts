import { useEmployment } from '#/core/session/useEmployment';

/** The record of the person's first membership as an employee. */
export const useGetEmployee = () => useEmployment()?.employee ?? undefined;
