import { useIsV2Clock } from '#/core/access/timeKeeping';
import { ClockStack } from './ClockStack';
import { FirstGenerationClock } from './firstGeneration/FirstGenerationClock';

/** Each district has one of two clocks. */
export const TimeClock = () => (useIsV2Clock() ? <ClockStack /> : <FirstGenerationClock />);
