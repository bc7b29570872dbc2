/*
 * Shows the frame of the form while an absence is awaited and, after a failure, the reason with a
 * way to try again. It loads nothing itself: a retry is dispatched, and the outcome comes back
 * through the props. Idle and Reset show it too, so the waits before and between absences look
 * alike.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { LoadFailed } from '#/ui/page/LoadFailed';
import { PageLoading } from '#/ui/page/PageLoading';
import { colorsV2 } from '#/ui/theme/colors';
import { type AbsenceLoadingError, AbsenceV2Action } from '../machine';
import { AbsenceHeader } from '../screen/AbsenceHeader';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { useLeaveFlow } from './useLeaveFlow';

interface Props {
  /**
   * Decides only the title.
   */
  isCreate: boolean;
  /** Why it could not be loaded. */
  error?: AbsenceLoadingError;
}

/** Where the form will stand. The pages of an open absence have a header; this one brings its own. */
export function Loading({ isCreate, error }: Props) {
  const dispatch = useAppDispatch();
  const goBack = useLeaveFlow();
  const title = isCreate ? t('Create absence') : t('Edit absence');
  return (
    <View style={styles.page}>
      <AbsenceHeader />
      <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ title, goBack })}>
        {error ? (
          <LoadFailed error={toError(error)} onRetry={() => dispatch(AbsenceV2Action.userRetriedLoading())} />
        ) : (
          <PageLoading />
        )}
      </AbsenceScreenWrapper>
    </View>
  );
}

/**
 * Brings each error into the shape that LoadFailed takes. There is no default case, so under
 * strict null checks a new type of error without a case fails to compile.
 */
function toError(error: AbsenceLoadingError): { message: string } {
  switch (error.type) {
    case 'serverError':
      // The payload is passed on as it came, while the other errors get a translated text.
      return error.payload;
    // A missing start is told to the person as a missing absence.
    case 'missingAbsence':
    case 'missingAbsenceStart':
      return { message: t('This absence could not be found.') };
    case 'missingSchoolYear':
      return { message: t('There is no school year for this absence.') };
    case 'missingEmployee':
      return { message: t('This employee could not be found.') };
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colorsV2.white },
});
