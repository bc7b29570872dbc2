import { type ComponentType, useState } from 'react';
import { createListPlace, type ListPlace } from './listPlace';

/** For a page with a list that exists only while it is in front: on return the list begins where it was left. */
export const keepPlace = (Page: ComponentType<{ place: ListPlace }>) =>
  function PageWithPlace() {
    const [place] = useState(createListPlace);
    return <Page place={place} />;
  };
