/*
 * Puts together the page on which a vacancy is created or edited. One hook supplies the record,
 * the queries, the permissions and the actions; the page passes them on to the rows, the
 * substitute section and the footer with the buttons. The wrapper uses the vacancy's id as key, so
 * another id discards all local state of the form. Whether the vacancy is new decides the title
 * and which action the save button gets.
 */
import { t } from '#/core/text';
import { EmptyList } from '#/ui/page/EmptyList';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { AbsVacConfirmed } from './AbsVacConfirmed';
import { ComplexVacancyButton } from './ComplexVacancyButton';
import { SubmitSection } from './SubmitSection';
import { SubstituteSection } from './SubstituteSection';
import { useCreateEditVacancy } from './useCreateEditVacancy';
import { useVacancyId } from './useVacancyId';
import { VacancyRows } from './VacancyRows';

/**
 * Where an administrator creates a vacancy, or changes a saved one. It stays below its sub-pages as it was left; opened for
 * another vacancy, it starts anew.
 */
export const AdminCreateVacancy = () => <Form key={useVacancyId()} />;

const Form = () => {
  const form = useCreateEditVacancy();
  const { vacancy, vacancyId, isCreate, orgId, queries, isHeld, isMissing, createdVacancyId } = form;
  // Undefined for a new vacancy, even if vacancyId is set. The title and the submit section take
  // this as the sign that nothing saved is being edited.
  const editedId = isCreate ? undefined : vacancyId;
  // Confirmation, web link and buttons wait until the record is held, was found and the queries
  // have answered, so nobody can save or delete a form that isn't filled yet.
  const isThere = isHeld && !isMissing && hasAnswer(queries);
  return (
    <PageFrame
      title={editedId ? t('editVacancy') : t('createVacancy')}
      isFirst
      notice={
        isThere && (
          <>
            <AbsVacConfirmed createdId={createdVacancyId} title={t('vacancySaved')} />
            {vacancy.isComplex && orgId && <ComplexVacancyButton vacancyId={vacancyId} orgId={orgId} />}
          </>
        )
      }
      footer={
        isThere && (
          <SubmitSection
            editingObjectId={editedId}
            createdObjectId={createdVacancyId}
            onSave={isCreate ? form.onCreateNewTap : form.onSubmit}
            object={vacancy}
            deleteObject={form.deleteVacancy}
            deleteFromToday={form.deleteFromToday}
            canDeleteAllDays={form.canDeleteAllDays}
            submitDisabled={form.submitDisabled}
            isUnderWay={vacancy.underWay !== undefined}
            isObjectsEquals={form.areVacanciesEqual}
            deletePermitted={form.deletePermitted}
            savePermitted={form.savePermitted}
            approvalStatus={vacancy.approvalStatus}
          />
        )
      }
    >
      <QueryContent query={queries}>
        {() => {
          // Has to come before the next check: a vacancy that is missing and therefore not held
          // would otherwise show the loading state without end.
          if (isMissing) return <EmptyList title={t('This vacancy could not be found.')} />;
          // The queries may have answered before the form holds the record, and the rows below
          // need it.
          if (!isHeld) return <PageLoading />;
          return (
            <>
              <VacancyRows {...form} />
              {!vacancy.isComplex && <SubstituteSection {...form} />}
            </>
          );
        }}
      </QueryContent>
    </PageFrame>
  );
};
