import type { OrgUser } from '#/core/session/person';
import { truthy } from '#/core/utils/typing';
import type { GetTodaysCheckInStateQuery } from '../operations.generated';

type Employee = NonNullable<OrgUser['employee']>;
type Position = NonNullable<NonNullable<Employee['currentPositions']>[number]>;
type CheckIns = NonNullable<
  NonNullable<GetTodaysCheckInStateQuery['timeSheet']>['todaysCheckInStateForEmployee']
>['all'];

/** One position to check in to today. */
export interface PositionOption {
  positionId: string;
  positionTitle: string;
  positionTypeName: string;
  /** The titles alone could be taken for each other. */
  showPositionTypeNames: boolean;
  locationDisplay: string;
  checkInTime?: string | null;
  onCheckIn: () => void;
  ipIsValid: boolean;
}

const locationsOf = (position?: Position) => position?.locations?.filter(truthy) ?? [];

/** The school where somebody works today, or the first of several: "Main Office, +2". */
export function describeLocation(locations: readonly { id: string; name: string }[], locationId: string | null) {
  const own = locations.find(({ id }) => id === locationId);
  if (own) return own.name;
  const [first = '', ...others] = new Set(locations.map(({ name }) => name).filter(truthy));
  return others.length > 0 ? `${first}, +${others.length}` : first;
}

interface Given {
  employee?: Employee;
  /** Everything to check in to today. */
  all?: CheckIns;
  /** Called with the position that was pressed, and its locations. */
  onCheckIn: (positionId: string, locations: ReturnType<typeof locationsOf>) => void;
}

/** Makes the options of each list of the day. */
export function makeGetOptions({ employee, all, onCheckIn }: Given) {
  const find = (positionId?: string | null) =>
    employee?.currentPositions?.find((position) => position?.id === positionId) ?? undefined;
  const known = all?.map((checkIn) => find(checkIn?.positionId)).filter(truthy) ?? [];
  const showPositionTypeNames = new Set(known.map(({ positionTypeId }) => positionTypeId)).size < known.length;

  return (checkIns?: CheckIns): PositionOption[] =>
    (checkIns ?? []).filter(truthy).map(({ positionId, locationId, checkInTimeLocal, ipIsValidForCheckIn }) => {
      const position = find(positionId);
      const locations = locationsOf(position);
      return {
        positionId: positionId ?? '',
        positionTitle: position?.title || position?.positionType?.name || '',
        positionTypeName: position?.positionType?.name ?? '',
        showPositionTypeNames,
        locationDisplay: describeLocation(locations, locationId),
        checkInTime: checkInTimeLocal,
        // Only the person's own positions can be checked in to.
        onCheckIn: () => position && onCheckIn(position.id, locations),
        ipIsValid: position?.contract?.ignoreIPRestrictions || Boolean(ipIsValidForCheckIn),
      };
    });
}
