import { t } from '#/core/text';
import { rememberEach } from '#/core/utils/remember';
import { type CheckInMark, describeCheckIn } from '../describeCheckIn';
import { nameOf } from '../nameOf';
import type { CheckInReportItem } from '../operations.generated';

/** One employee in the list, with all that the row shows. */
export interface CheckInRow {
  item: CheckInReportItem;
  name: string;
  positions: string;
  /** None for somebody without a position. */
  mark?: CheckInMark;
}

/** A report as far as it has been read. */
export interface CheckInPages {
  /** The day, filters and search that the pages answer to. */
  question: string;
  pages: readonly (readonly CheckInRow[])[];
  /** How many of the pages are of this visit. Those after them were read before, and still are to be read again. */
  freshCount: number;
  /** Everybody once, whatever has moved from page to page meanwhile. */
  rows: readonly CheckInRow[];
}

type Answer = {
  question: string;
  /** Which page it is, from 0. */
  page: number;
  results: readonly (CheckInReportItem | null)[];
  hasMoreData: boolean;
};

/** The report with one more page, or with a newer copy of one. */
export function addPage(
  known: CheckInPages | undefined,
  { question, page, results, hasMoreData }: Answer,
): CheckInPages {
  const earlier = known?.question === question ? known.pages : [];
  const added = results.filter((item) => item !== null).map(toRow);
  const pages = [...earlier.slice(0, page), added, ...(hasMoreData ? earlier.slice(page + 1) : [])];
  return { question, pages, freshCount: page + 1, rows: listOnce(pages) };
}

function listOnce(pages: CheckInPages['pages']) {
  const rows = new Map<string, CheckInRow>();
  for (const row of pages.flat()) if (!rows.has(row.item.employeeId)) rows.set(row.item.employeeId, row);
  return [...rows.values()];
}

const describeTitles = ([title = '', ...others]: string[]) =>
  others.length > 0 ? t('{{title}}, + {{count}}', { title, count: others.length }) : title;

/** Made once for each answer: a row that hasn't changed is the same row after the next one. */
const toRow = rememberEach((item: CheckInReportItem): CheckInRow => {
  const positions = item.positions?.filter((position) => position !== null) ?? [];
  const titles = positions.flatMap(({ title }) => title || []);
  return {
    item,
    name: nameOf(item),
    positions: describeTitles(titles),
    mark: positions.length > 0 ? describeCheckIn(positions, item.absence?.absenceId) : undefined,
  };
});
