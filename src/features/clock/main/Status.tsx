/*
 * Shows the clock status as a coloured band and also announces it to screen readers. The announced
 * text is made separately from the drawn one: it names the start but leaves out the elapsed time.
 * That time is drawn by a small component which reads the clock time itself.
 */
import { format, isValid } from 'date-fns';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useAnnouncement } from '#/ui/useLiveRegion';
import type { ClockStatus } from '../machine';
import { useClockTime } from '../useNow';
import { formatMaybeNegativeDiff } from './formatMaybeNegativeDiff';

/** Where the person stands, in a band across the page. */
export const Status = (status: ClockStatus) => {
  // Both calls stand before the switch so that the hook runs for every status, also for the
  // unknown one, which draws nothing and has undefined as its news.
  const news = getNews(status);
  useAnnouncement(news);
  switch (status.type) {
    case 'unknown':
      return null;
    case 'clockedOut':
      return (
        <Band color={colorsV2.blue10}>
          {t('You are currently ')}
          <Text style={styles.bold}>{t('clocked out.')}</Text>
        </Band>
      );
    // These two have no part in bold and no time, so the announced text serves as the drawn one
    // too.
    case 'idleSub':
    case 'noValidIps':
      return <Band color={colorsV2.yellow100}>{news}</Band>;
    case 'onBreak':
      return (
        <Band color={colorsV2.yellow100}>
          <Text style={styles.bold}>{t('On Break')}</Text>
          {t(' since ')}
          <Since time={status.since} />
        </Band>
      );
    case 'clockedIn':
      return (
        <Band color={colorsV2.blue100} textColor={colorsV2.white}>
          <Text style={styles.bold}>{t('Clocked In')}</Text>
          {t(' since ')}
          <Since time={status.since} />
        </Band>
      );
  }
};

/** Without the minutes, which would be news all the time. */
function getNews(status: ClockStatus) {
  switch (status.type) {
    case 'clockedOut':
      return t('You are currently clocked out.');
    case 'onBreak':
      // The start goes through formatStart, as it does in the band, so both name the same time.
      // Work begun at 8:05 in the morning is announced as "Clocked In since 8:05 AM", without the
      // length in brackets.
      return `${t('On Break')}${t(' since ')}${formatStart(status.since)}`;
    case 'clockedIn':
      return `${t('Clocked In')}${t(' since ')}${formatStart(status.since)}`;
    case 'idleSub':
      return t('No assignments found for today.');
    case 'noValidIps':
      return t('Please connect to an approved school network to clock in or out.');
    case 'unknown':
      return undefined;
  }
}

/**
 * The validity check must come first, because format from date-fns throws on an invalid date,
 * which would take the whole page down.
 */
const formatStart = (time?: Date) => (time && isValid(time) ? format(time, 'h:mm a') : t('[Missing Start Time]'));

/**
 * Without a textColor the dark colour from the styles applies; the clocked-in band passes white
 * for its stronger background.
 */
const Band = ({ color, textColor, children }: { color: string; textColor?: string; children: ReactNode }) => (
  <View style={[styles.band, { backgroundColor: color }]}>
    <Text aria-live="polite" style={[styles.text, textColor && { color: textColor }]}>
      {children}
    </Text>
  </View>
);

/**
 * The clock time is read here and not in Status, so that its changes redraw this text alone.
 * Without a valid start the brackets are left out, as there is nothing to measure from.
 */
const Since = ({ time }: { time?: Date }) => {
  const now = useClockTime();
  return (
    <Text style={styles.bold}>
      {formatStart(time)}
      {time && isValid(time) && ` (${formatMaybeNegativeDiff(time, now)})`}
    </Text>
  );
};

const styles = StyleSheet.create({
  band: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
  text: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textAlign: 'center',
    color: colorsV2.deepBlue100,
  },
  bold: { fontWeight: 'bold' },
});
