export const RESTORE_VACANCY = 'RESTORE_VACANCY' as const;

/** Takes back `dismissVacancy`: the list of available jobs shows the job again. */
export const restoreVacancy = (payload: string) => ({ type: RESTORE_VACANCY, payload });
