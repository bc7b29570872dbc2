import { Alert } from 'react-native';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';

type HasChanges = (state: RootState) => boolean;
type Ask = (leave: () => void) => void;

/** A screen as the navigation's state has it, with those inside it. */
export interface Screen {
  key?: string;
  state?: { routes: readonly Screen[] };
}

const editors = new Set<HasChanges>();

/** Has people asked before they lose what an editor holds beyond its page. The function that it gives back ends that. */
export function guardWork(hasChanges: HasChanges) {
  editors.add(hasChanges);
  return () => void editors.delete(hasChanges);
}

const pages = new Set<{ key: string; ask: Ask }>();

/** Has people asked before they lose what would go with the page of this key. */
export function guardPage(key: string, ask: Ask) {
  const page = { key, ask };
  pages.add(page);
  return () => void pages.delete(page);
}

const questionIn = ({ key, state }: Screen): Ask | undefined =>
  [...pages].find((page) => page.key === key)?.ask ?? state?.routes.map(questionIn).find(Boolean);

/** Whether people are asked before the screen closes. */
export const isGuarded = (screen: Screen) => questionIn(screen) !== undefined;

let hasAgreed = false;
/** Whether the person is leaving right now, and has been asked: the page that closes need not ask again. */
export const hasAgreedToLeave = () => hasAgreed;

/** Leaves without a question, whatever isn't saved. */
export function leaveUnasked<Result>(leave: () => Result) {
  const before = hasAgreed;
  hasAgreed = true;
  try {
    return leave();
  } finally {
    hasAgreed = before;
  }
}

export const askToLeaveWork: Ask = (leave) =>
  Alert.alert(t('Are you sure?'), t('This will discard your current changes.'), [
    { text: t('Cancel'), style: 'cancel' },
    { text: t('Continue'), style: 'destructive', onPress: () => leaveUnasked(leave) },
  ]);

/** Goes on at once, or when people agree to lose everything that isn't saved. */
export function leaveWork(state: RootState, go: () => void) {
  if (pages.size > 0 || [...editors].some((hasChanges) => hasChanges(state))) askToLeaveWork(go);
  else go();
}

function askAndGo(ask: Ask | undefined, go: () => void) {
  if (ask && !hasAgreed) ask(() => leaveUnasked(go));
  else go();
}

/** Goes on where nothing would be lost with these screens, or else when people agree. */
export const closeScreens = (screens: readonly Screen[], go: () => void) =>
  askAndGo(screens.map(questionIn).find(Boolean), go);

/** The same for all pages that are open. */
export const closePages = (go: () => void) => askAndGo([...pages][0]?.ask, go);
