import { PositionScheduleMode } from '#/core/api/schema.generated';
import { compareTexts } from '#/core/utils/lists';
import type { AbsenceScheduleDate, ParsedPosition } from '../machine';

type Positions = Readonly<Record<string, Pick<ParsedPosition, 'title' | 'positionScheduleMode'> | undefined>>;

/** The positions that are worked on a day: those with a bell schedule first, then those with planned hours, by title. */
export function sortPositions(day: AbsenceScheduleDate | undefined, positions: Positions): string[] {
  const ids = [...(day?.scheduledPositions ?? []), ...(day?.plannedHoursPositions ?? [])].flatMap(
    ({ positionId }) => positionId ?? [],
  );
  const keyOf = (id: string) => {
    const isFlexible = positions[id]?.positionScheduleMode === PositionScheduleMode.FlexibleHoursOnly;
    return `${isFlexible ? 1 : 0}${positions[id]?.title ?? ''}`;
  };
  return [...new Set(ids)].sort((a, b) => compareTexts(keyOf(a), keyOf(b)));
}
