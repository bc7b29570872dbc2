import { type ComponentType, useEffect, useState } from 'react';

/**
 * For a navigator that is a screen of another one. Drawn together with the one around it, which happens when a page's
 * code was still to be fetched, it would forget the screen that it was opened with.
 */
export const innerStack = (Stack: ComponentType) =>
  function InnerStack() {
    const [isOuterThere, setIsOuterThere] = useState(false);
    useEffect(() => setIsOuterThere(true), []);
    return isOuterThere ? <Stack /> : null;
  };
