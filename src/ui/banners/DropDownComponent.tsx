import { type Ref, useEffect, useImperativeHandle } from 'react';
import { AccessibilityInfo } from 'react-native';
import { isIos } from '#/core/platform';
import type { DropDown } from '../notify';
import { DropDownBanner, showNotice, useNotice } from './DropDownBanner';

const CLOSES_AFTER_MS = 4000;

/** The banner that drops from the top of the screen. A new message takes the place of the one that shows. */
export const DropDownComponent = ({ ref }: { ref?: Ref<DropDown> }) => {
  const notice = useNotice();

  useImperativeHandle(ref, () => ({ alert: (type, title, message) => showNotice({ type, title, message }) }), []);
  useEffect(() => () => showNotice(null), []);

  useEffect(() => {
    if (!notice) return;
    const timer = setTimeout(() => showNotice(null), CLOSES_AFTER_MS);
    if (isIos) AccessibilityInfo.announceForAccessibility(`${notice.title} ${notice.message}`);
    return () => clearTimeout(timer);
  }, [notice]);

  return <DropDownBanner />;
};
