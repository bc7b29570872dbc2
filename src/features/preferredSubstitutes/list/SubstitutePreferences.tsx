/*
 * Shows one of an employee's two lists, favorites or blocked, under a top bar that switches
 * between them, turns editing on and leads to the page for adding. useSubPrefs holds the chosen
 * section and the edit mode and supplies both lists. The section's value is also the name of its
 * list, so switching only changes which property is read.
 */
import { SUBSTITUTE_PREFS_ADD_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { EditableListTop } from '#/ui/page/EditableListTop';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { SubstituteRow } from '../SubstituteRow';
import type { Member } from '../useMembers';
import { MEMBERS_STATUSES, useSubPrefs } from './useSubPrefs';

const { FAVOURITES, BLOCKED } = MEMBERS_STATUSES;

/**
 * These labels are translated once, when the module loads, while the empty texts below are
 * translated in each render.
 */
const sections = [
  { value: FAVOURITES, label: t('Favorites') },
  { value: BLOCKED, label: t('Blocked') },
];

const emptyTexts = { [FAVOURITES]: 'No favorite substitutes', [BLOCKED]: 'No blocked substitutes' };

/** An employee's favorite and blocked substitutes. Only the favorites are the employee's to change. */
export const SubstitutePreferences = () => {
  const { navigate } = useTypedNavigation();
  // What remains in lists includes both arrays under the names that the sections have as values,
  // which is why lists[currentSection] finds the right one.
  const { query, editMode, toggleEditMode, currentSection, setCurrentSection, onRemove, ...lists } = useSubPrefs();
  // The list brings its own ListTop as a header, so a separate one is needed only until there is
  // an answer. The remove button depends on the section as well as on edit mode, because edit mode
  // stays on when the section changes. A failed refresh is caught here, or it would end as an
  // unhandled rejection.
  return (
    <ListPage
      top={
        <EditableListTop
          title={t('Substitute Preferences')}
          editTitle={t('Edit Substitute Preferences')}
          options={sections}
          value={currentSection}
          onChange={setCurrentSection}
          editMode={editMode}
          setEditMode={toggleEditMode}
          onAdd={() => navigate(SUBSTITUTE_PREFS_ADD_SCREEN)}
        />
      }
    >
      {!hasAnswer(query) && <ListTop />}
      <QueryContent query={query}>
        {() => (
          <LongList
            header={<ListTop />}
            rows={lists[currentSection]}
            keyExtractor={getId}
            renderItem={({ employee, employeeId }) => (
              <SubstituteRow
                person={employee}
                action={editMode && currentSection === FAVOURITES ? 'remove' : undefined}
                onPress={() => onRemove(employeeId)}
              />
            )}
            emptyText={t(emptyTexts[currentSection])}
            question={currentSection}
            onRefresh={() => query.refetch().catch(() => {})}
          />
        )}
      </QueryContent>
    </ListPage>
  );
};

/**
 * The key is the member entry's own id, whereas onRemove takes the employee's id.
 */
const getId = ({ id }: Member) => id;
