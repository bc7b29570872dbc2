import { navigate } from '#/core/routes/navigationRef';
import { ASSIGN_SUB_FILTERS_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageSearch } from '#/ui/forms/PageSearch';
import { PageTitle } from '#/ui/ios/PageTitle';
import { LoadingModal } from '#/ui/modals/LoadingModal';
import { PageFrame } from '#/ui/page/PageFrame';
import { PrearrangeSubList } from './PrearrangeSubList';
import { useAssignSubstitute } from './useAssignSubstitute';
import { useSubFiltersToString } from './useSubFiltersToString';

/** Where an administrator chooses who takes a vacancy. */
export const PrearrangeSubForVacancy = () => {
  const { pageTitle, text, onSearchChange, replacementEmployees, question, ...page } = useAssignSubstitute();
  const filters = useSubFiltersToString();
  return (
    <PageFrame title={pageTitle} hasOwnTitle scrolls={false}>
      <PrearrangeSubList
        {...replacementEmployees}
        top={
          <>
            <PageTitle title={pageTitle} />
            <PageSearch placeholder={t('Name or Phone number')} value={text} onSearchChange={onSearchChange} />
            <FormOption label={t('filter')} value={filters} onPress={() => navigate(ASSIGN_SUB_FILTERS_ROUTE)} />
          </>
        }
        question={question}
        onPress={page.onPress}
        onLoadMore={page.onEndReached}
      />
      <LoadingModal status={page.status} onSuccess={page.close} />
    </PageFrame>
  );
};
