import type { AbsenceVacancyDetailRow } from '../machine';

/** The saved shift by which rights are judged; none for one that was added on this phone. */
export const getOriginalDetailId = ({ id, form }: Pick<AbsenceVacancyDetailRow, 'id' | 'form'>) =>
  form?.originalDetailId ?? (id.type === 'fromServer' ? id.serverId : undefined);
