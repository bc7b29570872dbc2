import { useIsV2Clock } from '#/core/access/timeKeeping';
import { ClockStack } from './ClockStack';
import { ClassicClock } from './classic/ClassicClock';

/** Each organisation has one of two clocks. */
export const TimeClock = () => (useIsV2Clock() ? <ClockStack /> : <ClassicClock />);
