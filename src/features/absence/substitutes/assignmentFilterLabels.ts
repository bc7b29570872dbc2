import { t } from '#/core/text';

/** What the choices of the filters are called. */
export const assignmentFilterLabels = {
  qualified: { highly: t('Highly'), minimally: t('At least minimally'), all: t('Show all') },
  available: {
    withoutConflicts: t('Yes (w/o conflicts)'),
    includeConflicts: t('Yes (incl. conflicts)'),
    no: t('No'),
  },
  show: {
    all: t('All subs and employees'),
    subs: t('Subs only'),
    favs: t('Favorites only'),
    emps: t('Employees only'),
  },
};
