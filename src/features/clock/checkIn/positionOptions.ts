import { currentPositionsOf } from '#/core/access/timeKeeping';
import type { OrgUser } from '#/core/session/person';
import { truthy } from '#/core/utils/typing';
import type { GetTodaysCheckInStateQuery } from '../operations.generated';

type Position = ReturnType<typeof currentPositionsOf>[number];
export type CheckInState = NonNullable<
  NonNullable<GetTodaysCheckInStateQuery['timeSheet']>['todaysCheckInStateForEmployee']
>;
type CheckIns = CheckInState['all'] | undefined;

/** One position to check in to today. */
export interface PositionOption {
  positionId: string;
  /** Only the person's own positions can be checked in to. */
  isOwn: boolean;
  positionTitle: string;
  /** Only where the titles alone could be taken for each other. */
  positionTypeName?: string;
  locationDisplay: string;
  /** Where the person may be. */
  locations: readonly { id: string; name: string }[];
  checkInTime?: string | null;
  ipIsValid: boolean;
}

/** The school where somebody works today, or the first of several: "Main Office, +2". */
export function describeLocation(locations: PositionOption['locations'], locationId: string | null) {
  const own = locations.find(({ id }) => id === locationId);
  if (own) return own.name;
  const [first = '', ...others] = new Set(locations.map(({ name }) => name).filter(truthy));
  return others.length > 0 ? `${first}, +${others.length}` : first;
}

/** Makes the options of each list of the day. */
export function makeGetOptions(employment: OrgUser | undefined, all: CheckIns) {
  const positions = new Map(
    (employment ? currentPositionsOf(employment) : []).map((position) => [position.id, position]),
  );
  const find = (positionId: string | null) => positions.get(positionId ?? '');
  const known = all?.map((checkIn) => find(checkIn?.positionId ?? null)).filter(truthy) ?? [];
  const hasNamesakes = new Set(known.map(({ positionTypeId }) => positionTypeId)).size < known.length;

  const describe = (position?: Position) => ({
    positionTitle: position?.title ?? '',
    positionTypeName: hasNamesakes ? position?.positionType?.name : undefined,
    locations: position?.locations?.filter(truthy) ?? [],
  });
  return (checkIns: CheckIns): PositionOption[] =>
    (checkIns ?? []).filter(truthy).map(({ positionId, locationId, checkInTimeLocal, ipIsValidForCheckIn }) => {
      const position = find(positionId);
      const described = describe(position);
      return {
        ...described,
        positionId: positionId ?? '',
        isOwn: position !== undefined,
        locationDisplay: describeLocation(described.locations, locationId),
        checkInTime: checkInTimeLocal,
        ipIsValid: position?.contract?.ignoreIPRestrictions || Boolean(ipIsValidForCheckIn),
      };
    });
}
