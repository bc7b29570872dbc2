import { Alert, type AlertButton } from 'react-native';
import { isIos } from '#/core/platform';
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

interface Question {
  title: string;
  message: string;
  /** The button that gives up what isn't saved. */
  goOn: AlertButton;
}

/** The questions that stand, by their text, with what people wish by now. */
const questions = new Map<string, { leave: () => void }>();
let isFromOutside = false;

/** Runs what a message or a link asks for: it can be pressed also while a question stands. */
export function fromOutside(go: () => void) {
  isFromOutside = true;
  try {
    go();
  } finally {
    isFromOutside = false;
  }
}

/** The question before something is lost. */
export function askBeforeLoss({ title, message, goOn }: Question, leave: () => void) {
  const text = title + message;
  // An iPhone would lay the same question over it. Android itself puts the new one in its place.
  const first = isIos && isFromOutside ? questions.get(text) : undefined;
  if (first) {
    first.leave = leave;
    return;
  }
  const question = { leave };
  questions.set(text, question);
  const close = () => {
    if (questions.get(text) === question) questions.delete(text);
  };
  Alert.alert(title, message, [
    { text: t('Cancel'), style: 'cancel', onPress: close },
    {
      ...goOn,
      onPress() {
        close();
        question.leave();
      },
    },
  ]);
}

export const askToLeaveWork: Ask = (leave) =>
  askBeforeLoss(
    {
      title: t('Are you sure?'),
      message: t('This will discard your current changes.'),
      goOn: { text: t('Continue'), style: 'destructive' },
    },
    () => leaveUnasked(leave),
  );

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
