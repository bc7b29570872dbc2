/*
 * Gives the clock its words and icons: a label and an icon for each event action, and the lines to
 * show for each kind of error. One table feeds both lookups, so a label and its icon stay
 * together.
 */
import { ClockEventAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { type IconDefinition, MATERIAL_COMMUNITY_ICON_SET } from '#/ui/theme/MaterialIcon';
import type { ClockError } from './machine';

/**
 * Extract narrows the name to icons of this one set, so a name from elsewhere doesn't compile.
 */
const icon = (name: Extract<IconDefinition, { set: typeof MATERIAL_COMMUNITY_ICON_SET }>['name']): IconDefinition => ({
  set: MATERIAL_COMMUNITY_ICON_SET,
  name,
});

/**
 * The mapped type asks for an entry for every action; a new one in the schema fails to compile
 * until it has a label and an icon here.
 */
const actions: { readonly [Action in ClockEventAction]: { label: string; icon: IconDefinition } } = {
  [ClockEventAction.ClockIn]: { label: t('Clock In'), icon: icon('clock-outline') },
  [ClockEventAction.ClockOut]: { label: t('Clock Out'), icon: icon('logout') },
  [ClockEventAction.StartBreak]: { label: t('Start Break'), icon: icon('coffee-outline') },
  [ClockEventAction.EndBreak]: { label: t('End Break'), icon: icon('briefcase-outline') },
  [ClockEventAction.SwitchJobs]: { label: t('Switch Jobs'), icon: icon('repeat') },
  [ClockEventAction.Invalid]: { label: t('Invalid'), icon: icon('help') },
};

export const printClockAction = (action: ClockEventAction) => actions[action].label;
export const clockActionIcon = (action: ClockEventAction) => actions[action].icon;

/** What went wrong, in lines. */
export function printClockError(translate: typeof t, error: ClockError) {
  switch (error.type) {
    case 'missingData':
      // The error itself serves as the set of values for the translation, where its missing field
      // fills the placeholder.
      return [
        error.missing === 'statuses'
          ? translate('Server failed to return clock statuses')
          : translate('Could not find {{missing}} for your user', error),
      ];
    case 'badData':
      return [translate('The provided clock state was invalid.')];
    case 'serverError':
      return [error.message];
  }
}
