/*
 * Lays out one day of a vacancy for editing or for viewing. useEditVacancyDay supplies the day's
 * values, the options and the rights; DayValueRows shows them and reports changes through change
 * as they are made. The footer's button therefore has nothing to send and calls goBack in either
 * case.
 */
import { format } from 'date-fns';
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { Button } from '#/ui/Button';
import { FormOption } from '#/ui/forms/FormOption';
import { PageTitle } from '#/ui/ios/PageTitle';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { chosenText } from '../record/chosenText';
import { DayValueRows } from './DayValueRows';
import { useEditVacancyDay } from './useEditVacancyDay';

/** The hours, reason and codes of one day of a vacancy. "Save" only leads back: the form sends them. */
export const AdminCreateVacancyEditDays = () => {
  // What remains in page goes on to DayValueRows as it is: the rights to edit and the way to the
  // codes. A new property of the hook ends up there too, unless it is taken out here.
  const { currentDate, thisDate, change, initialParams, canSave, isSaved, worker, ...page } = useEditVacancyDay();
  // Without the right to save it reads "View day", whether the vacancy is saved or not; isSaved
  // only decides between editing and creating.
  const caption = canSave ? t(isSaved ? 'Edit vacancy' : 'Create vacancy') : t('View day');
  return (
    <PageFrame
      title={t(canSave ? 'Edit day' : 'View day')}
      hasOwnTitle
      footer={
        <Button label={t(canSave ? 'Save' : 'back')} onPress={goBack} width="100%" backgroundColor={colors.deepBlue} />
      }
    >
      {isIos && <Text style={styles.caption}>{caption}</Text>}
      <PageTitle title={format(readDate(currentDate), 'EEE, MMM d')} style={styles.title} />
      <QueryContent query={initialParams.query}>
        {() => (
          <>
            <DayValueRows values={thisDate} onChange={change} options={initialParams} {...page} />
            {worker && (
              <FormOption
                label={t('substitute')}
                value={chosenText(worker.name)}
                onPress={worker.onChange}
                disabled={!worker.canChange}
              />
            )}
          </>
        )}
      </QueryContent>
    </PageFrame>
  );
};

/**
 * The caption's negative margin takes back one side padding, which draws the title below up to it.
 */
const styles = StyleSheet.create({
  caption: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginBottom: -SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    textTransform: 'uppercase',
    color: colors.doveGray,
  },
  title: { marginBottom: SIDE_PADDING_IOS },
});
