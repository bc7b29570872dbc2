import { isIos } from '#/core/platform';
import { PageHeader } from '#/ui/android/PageHeader';
import { useHeaderValue } from '#/ui/page/headerValue';
import { UnsavedHeader } from './UnsavedHeader';

/** Stands above every page of an absence. On iOS the pages draw their titles themselves. */
export const AbsenceHeader = () => {
  const header = useHeaderValue();
  return (
    <>
      {!isIos && <PageHeader title={header?.title ?? ''} goBack={header?.goBack} />}
      <UnsavedHeader />
    </>
  );
};
