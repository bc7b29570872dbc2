import { PageLoading } from '../page/PageLoading';
import { renderOnlyWhenFocused } from '../page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '../page/useOnBackAndroid';
import { SelectScreen } from './SelectScreen';
import type { SelectScreenProps } from './selectScreenProps';

type Choice<Id extends string> = Omit<SelectScreenProps<Id>, 'title'> & { loading?: boolean; onBackPress: () => void };

/** A page on which items are ticked. `useChoice` says what there is to tick, what is ticked, and where that is kept. */
export const selectPage = <Id extends string>(title: string, useChoice: () => Choice<Id>) =>
  renderOnlyWhenFocused(() => {
    const { loading, ...choice } = useChoice();
    useOnBackAndroid({ cb: choice.onBackPress });
    // A choice that has a query shows how that stands.
    return loading && !choice.query ? <PageLoading /> : <SelectScreen {...choice} title={title} />;
  });
