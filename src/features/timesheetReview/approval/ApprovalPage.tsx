/*
 * Lays out a timesheet that waits for a decision, from figures the caller has already formatted.
 * The query governs what shows: without an answer there is no top and no footer, and the body is
 * left to `QueryContent`. The props split three ways: the sheet feeds what is displayed, the
 * comment form goes to the comments, and the rest reaches the buttons as the decision.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { useScrollingTop } from '#/ui/page/ListPage';
import { PageFrame } from '#/ui/page/PageFrame';
import { hasAnswer, type Query, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Section } from '#/ui/timesheet/Section';
import { ApproveButtons } from './ApproveButtons';
import { Comments, type CommentsOfPage } from './Comments';
import { Context, type ContextWeek } from './Context';
import { EntryCard, type EntryCardProps } from './EntryCard';
import { PaidSheduled } from './PaidSheduled';
import type { Decision } from './useDecision';
import { type ApprovalSteps, WorkflowSummary } from './WorkflowSummary';

interface ReviewedSheet {
  /**
   * Read before the query has answered too; an empty name then gives way to the general title.
   */
  employeeName: string;
  /** The pay period, and when it is paid. */
  date: string;
  /** The two figures on top. */
  regularTimeTotal: string;
  scheduledTotal: string;
  /**
   * The labels have to differ, as they are the keys of the list. Rows at index 1, 3 and so on get
   * the grey background.
   */
  totals: readonly { label: string; value: string; isMini?: boolean }[];
  cards: readonly (EntryCardProps & { id: string })[];
  approvalState?: ApprovalSteps | null;
  weeks: readonly ContextWeek[];
}

type Props = Decision & {
  query: Query;
  sheet: ReviewedSheet;
  keyboardOpened: boolean;
  commentForm: CommentsOfPage;
};

/** A timesheet on which an administrator decides, classic or V2. */
export const ApprovalPage = ({ query, sheet, keyboardOpened, commentForm, ...decision }: Props) => {
  const isThere = hasAnswer(query);
  // A small phone has no room for more than the buttons beside what scrolls.
  const isTopFixed = !useScrollingTop() && isIos;
  // While a comment is being sent neither button can be pressed, and while a decision is under way
  // the comment form is disabled, so this page doesn't start one on top of the other.
  const isSending = commentForm.postCommentLoading;
  // False until there is an answer, which React renders as nothing. It is placed once: in the
  // frame's notice when fixed, otherwise as the first thing that scrolls.
  const top = isThere && <Top {...sheet} />;
  return (
    <PageFrame
      title={sheet.employeeName || t('Time sheet approvals')}
      hasOwnTitle={isThere}
      notice={isTopFixed && top}
      footer={
        isThere &&
        !keyboardOpened && (
          <ApproveButtons
            {...decision}
            rejectDisabled={decision.rejectDisabled || isSending}
            approveDisabled={decision.approveDisabled || isSending}
          />
        )
      }
    >
      <QueryContent query={query}>
        {() => (
          <>
            {!isTopFixed && top}
            {sheet.totals.map((total, index) => (
              <Section key={total.label} {...total} backgroundColor={index % 2 === 1 ? colors.grey6 : undefined} />
            ))}
            <View style={styles.content}>
              {sheet.cards.map(({ id, ...card }, index) => (
                <EntryCard key={id} index={index} {...card} />
              ))}
              <WorkflowSummary approvalState={sheet.approvalState} />
              <Context weeks={sheet.weeks} />
              <Comments {...commentForm} disabled={isSending || decision.isApproving || decision.isRejecting} />
            </View>
          </>
        )}
      </QueryContent>
    </PageFrame>
  );
};

/**
 * `figures` holds all the rest of the sheet, of which `PaidSheduled` reads two.
 */
const Top = ({ date, employeeName, ...figures }: ReviewedSheet) => (
  <View style={styles.top}>
    <Text style={styles.date}>{date}</Text>
    {isIos && (
      <Text accessibilityRole="header" style={styles.name}>
        {employeeName}
      </Text>
    )}
    <PaidSheduled {...figures} />
  </View>
);

const styles = StyleSheet.create({
  top: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey6,
  },
  date: isIos
    ? { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.doveGray }
    : { fontSize: getResponsiveValue(20), lineHeight: getResponsiveValue(26), fontWeight: '500', color: colors.black },
  name: {
    fontSize: getResponsiveValue(28),
    lineHeight: getResponsiveValue(34),
    fontWeight: '700',
    color: colors.black,
  },
  content: { paddingHorizontal: SIDE_PADDING_IOS, paddingTop: getResponsiveValue(16) },
});
