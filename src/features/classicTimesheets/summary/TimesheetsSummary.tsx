/*
 * Shows a pay period's hours as a total, by kind of time and by job. The figures arrive as
 * parameters of the route, and useSummary derives the kinds from them and hands them back as
 * finished text. The total and the hours of the jobs come along as raw numbers, and
 * SummaryByPosition formats its own share of them. Nothing is fetched here, so the page shows what
 * the page before it passed on.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { numberFormat } from '#/core/time/durations';
import { PageFrame } from '#/ui/page/PageFrame';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Section } from '#/ui/timesheet/Section';
import { FigureRow } from '../FigureRow';
import { SheetTitles } from '../SheetTitles';
import { useSummary } from './useSummary';

/** How the hours of a pay period divide into regular time, overtime and double time, and into jobs. */
export const TimesheetsSummary = renderOnlyWhenFocused(() => {
  // These three are text already, so no sums can be made with them here. A total of 40 with 5 of
  // overtime and 2 of double time leaves 33 as regular.
  const { params, dates, regular, overtime, doubleTime } = useSummary();
  const { reportTotal, reportHasErrors, reportHasAbsence, reportHasOvertime, positionType, reportByJob } = params;
  return (
    <PageFrame title={t('Summary')} hasOwnTitle>
      {isIos && <SheetTitles title={t('Summary')} />}
      {Boolean(dates) && <Text style={styles.heading}>{dates}</Text>}
      <FigureRow
        label={t('Total')}
        total={reportTotal}
        hasErrors={reportHasErrors}
        hasAbsence={reportHasAbsence}
        hasOvertime={reportHasOvertime}
      />
      <Section label={t('Regular')} value={regular} />
      <Section label={t('Overtime')} value={overtime} backgroundColor={colors.grey6} />
      <Section label={t('Double Time')} value={doubleTime} />
      <Text accessibilityRole="header" style={[styles.heading, styles.jobs]}>
        {t('Job Summary')}
      </Text>
      <SummaryByPosition reportTotal={reportTotal} positionType={positionType} reportByJob={reportByJob} />
    </PageFrame>
  );
});

/**
 * Without reportByJob there is no breakdown at all, while an empty record still gives the row of
 * the position.
 */
type ByPosition = { reportTotal: number; positionType?: string; reportByJob?: Record<string, number> };

/**
 * The position's row carries the whole reportTotal and not a sum of the jobs. Stripes go by place:
 * the first job is white, the second grey.
 */
const SummaryByPosition = ({ reportTotal, positionType, reportByJob }: ByPosition) =>
  reportByJob && (
    <View>
      <Section label={positionType} value={numberFormat(reportTotal)} />
      {Object.entries(reportByJob).map(([job, hours], index) => (
        <Section
          key={job}
          isMini
          label={job}
          value={numberFormat(hours)}
          backgroundColor={index % 2 === 0 ? colors.white : colors.grey6}
        />
      ))}
    </View>
  );

/**
 * Used together, paddingTop takes precedence over paddingVertical: the job heading gets 24 above
 * and keeps 10 below, before scaling.
 */
const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: isIos ? '600' : 'bold',
    color: colors.black,
  },
  jobs: { paddingTop: getResponsiveValue(24) },
});
