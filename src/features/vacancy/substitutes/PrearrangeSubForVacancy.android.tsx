import { PageSearch } from '#/ui/forms/PageSearch';
import { LoadingModal } from '#/ui/modals/LoadingModal';
import { PageFrame } from '#/ui/page/PageFrame';
import { PrearrangeSubList } from './PrearrangeSubList';
import { useAssignSubstitute } from './useAssignSubstitute';

/** Where an administrator chooses who takes a vacancy. */
export const PrearrangeSubForVacancy = () => {
  const { pageTitle, text, onSearchChange, replacementEmployees, question, ...page } = useAssignSubstitute();
  return (
    <PageFrame title={pageTitle} scrolls={false}>
      <PrearrangeSubList
        {...replacementEmployees}
        top={<PageSearch value={text} onSearchChange={onSearchChange} />}
        question={question}
        onPress={page.onPress}
        onLoadMore={page.onEndReached}
      />
      <LoadingModal status={page.status} onSuccess={page.close} />
    </PageFrame>
  );
};
