import { fullName } from '../rules/notify.js';

/** One page of a list, with what the app needs to ask for the next. */
export const page = (records, { limit, offset }) => {
  const start = offset ?? 0;
  const end = start + (limit ?? 100);
  return {
    totalCount: records.length,
    limit: end - start,
    offset: start,
    hasMoreData: end < records.length,
    results: records.slice(start, end),
  };
};

/** Whether one of the ids is among those wished for. No wish lets everything through. */
export const hasAny = (wanted, ...ids) => !wanted?.length || ids.some((id) => wanted.map(String).includes(id));

export const isNamed = (person, text) =>
  fullName(person)
    .toLowerCase()
    .includes((text ?? '').trim().toLowerCase());
