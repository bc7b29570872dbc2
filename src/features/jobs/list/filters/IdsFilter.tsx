import { isIos } from '#/core/platform';
import { SelectScreen as AndroidSelectScreen } from '#/ui/android/SelectScreen';
import { SelectScreen as IosSelectScreen } from '#/ui/ios/SelectScreen';
import { LoadFailed } from '#/ui/LoadFailed';
import { PageLoading } from '#/ui/PageLoading';
import { JobFrame } from '../../job/JobFrame';
import type { useIdsFilter } from './useIdsFilter';

const SelectScreen = isIos ? IosSelectScreen : AndroidSelectScreen;

type Props = ReturnType<typeof useIdsFilter> & {
  title: string;
  loading: boolean;
  /** Given when there is nothing to choose from because it could not be loaded. */
  onRetry?: () => void;
};

/** The page on which schools or districts are chosen. */
export const IdsFilter = ({ loading, onRetry, onSelecAllPress, ...screen }: Props) => {
  if (loading || onRetry) {
    return <JobFrame title={screen.title}>{onRetry ? <LoadFailed onRetry={onRetry} /> : <PageLoading />}</JobFrame>;
  }
  return <SelectScreen {...screen} onSelectAllPress={onSelecAllPress} />;
};
