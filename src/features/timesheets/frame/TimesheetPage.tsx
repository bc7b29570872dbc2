/*
 * Frames a timesheet page with its header, title, notice of unsaved changes and, for pages that
 * send hours, the cover shown meanwhile. The header's back button and Android's own share one
 * handler, which refuses while hours are being sent and otherwise picks the step back from the
 * navigation and the sheet's state. The caller supplies the flags and the header's action; this
 * code keeps no state of its own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { isIos } from '#/core/platform';
import { usePagePlace } from '#/core/routes/usePagePlace';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { closeScreens } from '#/core/session/unsavedWork';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { PageFrame } from '#/ui/page/PageFrame';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID, SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { useTextGrowth } from '#/ui/useTextGrowth';
import { type CurrentPayPeriod, TimesheetV2Action } from '../machine';
import { ConfirmationModal, type WriteProgress } from './ConfirmationModal';
import { formatTimesheetDates } from './formatters';
import { useTimesheetFrame } from './timesheetRoutes';

interface ForwardAction {
  label: string;
  action: () => void;
  disabled?: boolean;
}

type Props = {
  title: string;
  /** Stands above the title in the iOS look. */
  period?: CurrentPayPeriod;
  /** Says so, and asks before the page is left. */
  hasUnsavedChanges?: boolean;
  /** Of a page that sends hours: it can't be left before the answer. */
  write?: WriteProgress;
  /**
   * Takes the place of the bell in the header.
   */
  forwardAction?: ForwardAction;
  scrolls?: boolean;
  children?: ReactNode;
};

/** What every page of one timesheet stands in. Going back follows the sheet's state. */
export const TimesheetPage = ({
  title,
  period,
  hasUnsavedChanges = false,
  write,
  forwardAction,
  scrolls,
  children,
}: Props) => {
  const goBack = useBackStep();
  // Identifies this page to `closeScreens` below.
  const { key } = usePagePlace();
  // Called on each render with the flag as its argument, since a hook must not be called
  // conditionally.
  useAskToLeave(hasUnsavedChanges);
  const onBack = () => {
    // Both phases block the way back: the reading beforehand and the sending itself.
    if (write?.isSubmitting || write?.isPreparing) return;
    // The sheet's state may close the page, which tells nobody.
    closeScreens([{ key }], goBack);
  };
  useOnBackAndroid({ cb: onBack });
  // The status bar is passed in even when closed. It has to stay mounted for its height to be
  // animated in both directions.
  const page = (
    <PageFrame
      title={title}
      hasOwnTitle
      onBack={onBack}
      headerRight={forwardAction && <ForwardButton {...forwardAction} />}
      hidesBell={Boolean(forwardAction)}
      notice={<StatusBar isOpen={hasUnsavedChanges} />}
      scrolls={scrolls}
    >
      {isIos && (
        <View style={[styles.titles, hasUnsavedChanges && styles.belowStatus]}>
          {period && (
            <Text style={styles.subtitle}>{formatTimesheetDates({ ...period, bothMonths: true }).toUpperCase()}</Text>
          )}
          <PageTitle title={title} omitPadding />
        </View>
      )}
      {children}
    </PageFrame>
  );
  // The cover fills its parent, so it needs a view around the whole page, header included. A page
  // should pass `write` from the start or not at all: switching changes the outermost element, and
  // React would mount the page's contents anew.
  if (!write) return page;
  return (
    <View style={styles.page}>
      {page}
      <ConfirmationModal {...write} />
    </View>
  );
};

/**
 * Returns the step to take, which looks at the navigation and the store when it is called, not
 * when the page was drawn. The order of the cases counts: a page on top of another is popped
 * first, whatever the sheet's state.
 */
function useBackStep() {
  const store = useAppStore();
  const navigation = useTypedNavigation();
  const { leave } = useTimesheetFrame();
  return () => {
    // An index above 0 means that another page lies beneath. Without a navigation state the page
    // counts as the first.
    const isSubPage = (navigation.getState()?.index ?? 0) > 0;
    const { type } = store.getState().timesheetV2;
    // From the summary, or while loading, there is no earlier step within the sheet, so the whole
    // frame is left. From other states the store goes back.
    if (isSubPage) navigation.goBack();
    else if (type === 'summary' || type === 'loading') leave();
    else store.dispatch(TimesheetV2Action.goBack());
  };
}

/**
 * Outside iOS the action is wrapped, so the press event isn't handed to it as an argument.
 */
const ForwardButton = ({ label, action, disabled = false }: ForwardAction) =>
  isIos ? (
    <HeaderTextButton label={label} onPress={action} disabled={disabled} />
  ) : (
    <Touchable
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => action()}
      style={[styles.forward, disabled && styles.disabled]}
    >
      <MaterialIcon set={MATERIAL_ICON_SET} name="check" color={colorsV2.white} size={getResponsiveValue(20)} />
      {/* Beside the page's title there is little room to grow. */}
      <Text maxFontSizeMultiplier={1.3} style={styles.forwardLabel}>
        {label}
      </Text>
    </Touchable>
  );

/** Slides in under the header while something isn't saved. */
const StatusBar = ({ isOpen }: { isOpen: boolean }) => {
  // Follows the reader's text size: a growth of 1.2 makes the bar 60 high instead of 50. A fixed
  // height would cut off larger text, as the bar hides its overflow.
  const height = STATUS_HEIGHT * useTextGrowth();
  // On closing, the text goes at once while the height shrinks over 300 ms. The live region gets
  // `false` then, so there is no message to announce.
  return (
    <Animated.View
      {...useLiveRegion(isOpen && t('You have unsaved changes.'))}
      style={[styles.status, { height: isOpen ? height : 0, transitionProperty: 'height', transitionDuration: 300 }]}
    >
      {isOpen && (
        <Text style={styles.statusText}>
          {t('You have ')}
          <Text style={styles.bold}>{t('unsaved changes.')}</Text>
        </Text>
      )}
    </Animated.View>
  );
};

/**
 * The height at normal text size, before `useTextGrowth` is applied.
 */
const STATUS_HEIGHT = 50;

const styles = StyleSheet.create({
  page: { flex: 1 },
  titles: { paddingHorizontal: SIDE_PADDING_IOS, paddingBottom: SIDE_PADDING_IOS },
  belowStatus: { paddingTop: getResponsiveValue(10) },
  subtitle: {
    marginBottom: getResponsiveValue(4),
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    fontWeight: '600',
    color: colorsV2.red100,
  },
  forward: {
    minHeight: getResponsiveValue(36),
    marginRight: SIDE_PADDING_ANDROID,
    paddingHorizontal: getResponsiveValue(12),
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(4),
    backgroundColor: colorsV2.green100,
  },
  forwardLabel: { fontSize: getResponsiveValue(16), fontWeight: '600', color: colorsV2.white },
  disabled: { opacity: 0.5 },
  status: { justifyContent: 'center', alignItems: 'center', overflow: 'hidden', backgroundColor: colorsV2.blue20 },
  statusText: {
    paddingHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(15),
    textAlign: 'center',
    color: colorsV2.deepBlue100,
  },
  bold: { fontWeight: 'bold' },
});
