/*
 * Shows whether somebody is clocked in and since when, and offers the button for the next event or
 * the way to a kiosk. What useClock returns goes down as props: the outer component chooses
 * between loading, the states of the query and the content, and the content decides by clockStatus
 * what to say. The present time and the time at work tick in two small components with hooks of
 * their own. Presses go back up to useClock, which navigates or sends.
 */
import { format } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import type { ClockDirection } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { MY_BARCODE_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { Button } from '#/ui/Button';
import { TextLink } from '#/ui/links/TextLink';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { IconLink } from '../IconLink';
import type { ClassicStatus } from './ClockEvents';
import { useClock } from './useClock';
import { useTime, useTimeDifference } from './useTime';

/** Says whether somebody is at work, and has the one button that changes it. */
export const ClockInOutMain = () => {
  const clock = useClock();
  // While the clock loads or the query has no answer, the frame shows the page's title. Once there
  // is an answer, the large sentence in the content is the header and takes its place.
  const isShown = !clock.loading && hasAnswer(clock.query);
  return (
    <PageFrame title={t(isIos ? 'Time clock' : 'Clock in/out')} hasOwnTitle={isShown} isFirst>
      {clock.loading ? (
        <PageLoading />
      ) : (
        <QueryContent query={clock.query}>{() => <Content {...clock} />}</QueryContent>
      )}
    </PageFrame>
  );
};

type Props = {
  /** Nothing when the server keeps no clock for the person. */
  clockStatus?: ClassicStatus;
  nextAction: ClockDirection;
  currentLocation?: { name: string };
  /**
   * Missing exactly when clockStatus is, since useClock derives it from that.
   */
  youAreClocked?: string;
  /**
   * False also for somebody without employment; the button then gives way to the advice to visit a
   * kiosk.
   */
  canUseTimeClock: boolean;
  onClockInOutPress: () => void;
  onViewTimesheetsPress: () => void;
  onBarcodePress: () => void;
  onPressWhatDoesItMean: () => void;
};

const Content = ({
  clockStatus,
  nextAction,
  currentLocation,
  youAreClocked,
  canUseTimeClock,
  onClockInOutPress,
  onViewTimesheetsPress,
  onBarcodePress,
  onPressWhatDoesItMean,
}: Props) => {
  // Both hooks stand before the early return below, so that their order is the same whether or not
  // there is a status.
  const hasBarcode = useHasPage(MY_BARCODE_ROUTE);
  const liveRegion = useLiveRegion(youAreClocked);
  if (!clockStatus) return <ClockDisabled />;
  const { currentStatus, clockedInTime, job } = clockStatus;
  // Job and place are shown only to somebody who is in. currentLocation can also come from a
  // choice whose event was refused, and without this check the page would name a school to
  // somebody who is clocked out.
  const isIn = currentStatus === 'IN';
  // 'OUT' becomes 'out', which gives the label "Clock out" and the ending of the kiosk sentence.
  const direction = nextAction.toLowerCase();
  return (
    <View style={styles.page}>
      <View style={styles.upper}>
        <CurrentTime />
        <Text accessibilityRole="header" {...liveRegion} style={styles.title}>
          {youAreClocked}
        </Text>
        {clockedInTime && <TimeDifference clockedInTime={clockedInTime} />}
        {job && isIn && <Text style={styles.line}>{t(`as ${job.name}`)}</Text>}
        {currentLocation && isIn && <Text style={styles.line}>{t(`at ${currentLocation.name}`)}</Text>}
        {clockedInTime && <Text style={styles.line}>{`since ${format(readDate(clockedInTime), 'h:mm a')}`}</Text>}
        {canUseTimeClock ? (
          <Button
            label={t(`Clock ${direction}`)}
            onPress={onClockInOutPress}
            backgroundColor={colors.deepBlue}
            width={getResponsiveValue(164)}
            style={styles.button}
          />
        ) : (
          <View style={styles.kiosk}>
            <Text style={styles.line}>{`${t('Visit a Velmora kiosk to clock')} ${direction}`}</Text>
            <TextLink text={t('What does this mean?')} onPress={onPressWhatDoesItMean} />
          </View>
        )}
      </View>
      <View style={styles.footer}>
        {hasBarcode && (
          <IconLink
            icon={{ set: MATERIAL_COMMUNITY_ICON_SET, name: 'barcode-scan' }}
            label={t('Show my barcode')}
            onPress={onBarcodePress}
          />
        )}
        <IconLink
          icon={{ set: MATERIAL_COMMUNITY_ICON_SET, name: 'timetable' }}
          label={t('View my timesheet')}
          onPress={onViewTimesheetsPress}
        />
      </View>
    </View>
  );
};

/** For whom the server keeps no clock. */
const ClockDisabled = () => (
  <View style={styles.upper}>
    <Text accessibilityRole="header" style={styles.title}>
      {t('You are clocked out')}
    </Text>
  </View>
);

/**
 * Stands alone so that the tick of each second renders this line again and not the whole page.
 */
const CurrentTime = () => <Text style={styles.line}>{`It's ${useTime().currentTime}`}</Text>;

/**
 * Rendered only with a clockedInTime. After 125 minutes it reads "2 hr 5 min", and a clock-in that
 * seems to lie in the future counts as 0 min.
 */
const TimeDifference = (props: { clockedInTime: string }) => (
  <Text style={styles.line}>{useTimeDifference(props).timeDifference}</Text>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between' },
  upper: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: getResponsiveValue(8),
    padding: SIDE_PADDING_IOS,
  },
  title: { fontSize: getResponsiveValue(36), fontWeight: 'bold', textAlign: 'center', color: colors.black },
  line: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(24),
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
    color: colors.black,
  },
  button: { marginTop: getResponsiveValue(16) },
  kiosk: { marginTop: getResponsiveValue(16), alignItems: 'center' },
  footer: { flexDirection: 'row', justifyContent: 'space-between', padding: SIDE_PADDING_IOS },
});
