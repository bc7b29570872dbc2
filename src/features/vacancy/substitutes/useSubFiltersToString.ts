/*
 * Sums up the substitute filters in the store as one short line of text. Administrators get the
 * chosen availability and qualification, cut to a fixed length, while other users get only whether
 * the favourites filter is on.
 */
import { VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { ASSIGN_SUBSTITUTE_FILTERS } from './assignSub';

const { AVAILABLE, QUALIFIED, FAVOURITES } = ASSIGN_SUBSTITUTE_FILTERS;

/**
 * Being a `Record` over the enum, it fails to compile when a value has no text. The English texts
 * are keys, translated at each use.
 */
const available: Record<VacancyAvailability, string> = {
  [VacancyAvailability.Yes]: 'w/o conflicts',
  [VacancyAvailability.MinorConflict]: 'incl. conflicts',
  [VacancyAvailability.No]: 'No',
};
const qualified: Record<VacancyQualification, string> = {
  [VacancyQualification.Fully]: 'highly',
  [VacancyQualification.Minimally]: 'At least minimally',
  [VacancyQualification.NotQualified]: 'Show all',
};

/**
 * Counted in the translated text, before the three dots, so the result has at most 38 characters.
 */
const LONGEST = 35;

/** What the filters' row says of them, as far as it fits. */
export function useSubFiltersToString() {
  const filters = useAppSelector((state) => state.assignSub.filters);
  const isAdministrator = useAppSelector((state) => state.user.interfaceType === UserInterfaceType.ADMIN_TYPE);
  if (!isAdministrator) return t(filters[FAVOURITES] ? 'Favorites only' : 'Show all');
  const text = t('Available ({{available}}), Qualified ({{qualified}})', {
    available: t(available[filters[AVAILABLE].id]),
    qualified: t(qualified[filters[QUALIFIED].id]),
  });
  return `${text.slice(0, LONGEST)}...`;
}
