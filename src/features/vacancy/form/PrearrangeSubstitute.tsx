/*
 * Draws who takes a vacancy, one row for each part of its days, under a heading that depends on
 * whether somebody is there already. A part that can be changed becomes a pressable row with a
 * menu; one that is over, disabled or lacks a handler is drawn still. Both kinds share the same
 * inner layout of picture, name, days and contact details. Nothing is decided or stored here: the
 * parent prepares the parts and their handlers.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Can } from '#/core/access/Can';
import { PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Avatar } from '#/ui/Avatar';
import { ListRow } from '#/ui/lists/ListRow';
import { AbsenceChip } from '#/ui/redesign/AbsenceChip';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { Substitute } from '../record/VacancyForm';

/** Somebody, or nobody, with their part of the vacancy. */
export interface SubstituteOfDays {
  /**
   * Serves as the React key, so it has to differ between the parts of one list and stay the same
   * across renders.
   */
  key: string;
  /**
   * Undefined stands for days that nobody has yet. Such a part shows a hint in place of contact
   * details and gets an empty menu.
   */
  substitute: Substitute | undefined;
  /** Named where they aren't all. */
  days?: string | null;
  /** What is over stays with who worked it. */
  isOver?: boolean;
  /**
   * Takes away press and menu and fades the part to half. A part that is also over is not faded
   * but gets the line below it.
   */
  isDisabled?: boolean;
  /** Missing for days that nobody can be chosen for before they are saved. */
  onPress?: () => void;
  /**
   * A part is pressable only with both handlers. With onPress alone it would be drawn still, and
   * without any hint.
   */
  onRemove?: () => void;
}

type Props = {
  /**
   * One part with somebody, or a disabled one, is enough for the plain heading "substitute". The
   * "Partial" chip needs both a part with somebody and one without, so a single part never shows
   * it: two days held and one added give two parts and the chip.
   */
  parts: readonly SubstituteOfDays[];
  /** For a vacancy that isn't saved yet. */
  isCreate: boolean;
  /**
   * Only adds a line of text under the heading; the parts stay as usable as they were.
   */
  visibilityPending: boolean;
};

/** Who takes the vacancy, and the way to choose somebody. */
export const PrearrangeSubstitute = ({ parts, isCreate, visibilityPending }: Props) => (
  <View>
    <View style={styles.top}>
      <Text accessibilityRole="header" style={styles.heading}>
        {parts.some(({ substitute, isDisabled }) => substitute || isDisabled)
          ? t('substitute')
          : t(isCreate ? 'prearrangeSub' : 'assignSub')}
      </Text>
      {parts.some(({ substitute }) => substitute) && parts.some(({ substitute }) => !substitute) && (
        <AbsenceChip variant="warning">{t('Partial')}</AbsenceChip>
      )}
    </View>
    {visibilityPending && <Text style={styles.pending}>{t('Visibility pending approval')}</Text>}
    {parts.map(({ key, isOver, isDisabled, onPress, onRemove, ...part }) =>
      onPress && onRemove && !isDisabled && !isOver ? (
        <PartRow key={key} {...part} onPress={onPress} onRemove={onRemove} />
      ) : (
        <View key={key} style={[styles.still, isOver && styles.over, isDisabled && !isOver && styles.disabled]}>
          <Person {...part} isOver={isOver} hint={onPress ? undefined : t('Save to select')} />
        </View>
      ),
    )}
  </View>
);

/**
 * Both handlers are required here, which holds because the list above checks for them before it
 * chooses this row.
 */
type PartProps = Pick<SubstituteOfDays, 'substitute' | 'days'> & { onPress: () => void; onRemove: () => void };

/**
 * The whole row leads to the choice of a person, also when somebody is there already, so pressing
 * it means reassigning.
 */
const PartRow = ({ onPress, onRemove, ...person }: PartProps) => {
  const remove = { text: t('Remove'), handler: onRemove, color: colors.deepBlue };
  // On iOS the menu offers removal alone and a chevron points to the press. Elsewhere "Reassign"
  // comes first and does the same as the press.
  const actions = isIos ? [remove] : [{ text: t('Reassign'), handler: onPress }, remove];
  return (
    <ListRow onPress={onPress} menuOpts={person.substitute ? actions : []}>
      <Person {...person} hint={t('Tap to select')} />
      {isIos && (
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="chevron-right"
          color={colors.grey3}
          size={28}
          style={styles.chevron}
        />
      )}
    </ListRow>
  );
};

/**
 * The hint is text for an empty part only and is ignored once there is a substitute. A pressable
 * row asks for a tap, a still one without onPress asks to save first, and a disabled one that has
 * onPress says nothing.
 */
type PersonProps = Pick<SubstituteOfDays, 'substitute' | 'days'> & { hint?: string; isOver?: boolean };

/**
 * Phone and email each need three things: the days are not over, the value exists, and the viewer
 * has the permission for that very detail. The name and the days show without a permission check.
 */
const Person = ({ substitute, days, hint, isOver }: PersonProps) => (
  <View style={styles.person}>
    <Avatar source={substitute?.avatarThumbUrl} />
    {substitute ? (
      <View style={styles.texts}>
        <Text style={styles.name}>{`${substitute.firstName} ${substitute.lastName}`}</Text>
        {days && <Text style={styles.detail}>{days}</Text>}
        {!isOver && substitute.formattedPhone && (
          <Can do={[PermissionEnum.SubstituteViewPhone]}>
            <Text style={styles.detail}>{substitute.formattedPhone}</Text>
          </Can>
        )}
        {!isOver && substitute.email && (
          <Can do={[PermissionEnum.SubstituteViewEmail]}>
            <Text style={styles.detail}>{substitute.email}</Text>
          </Can>
        )}
      </View>
    ) : (
      <View style={styles.texts}>
        <Text style={styles.name}>{t('No substitute selected')}</Text>
        {days && <Text style={styles.detail}>{days}</Text>}
        {hint && <Text style={styles.detail}>{hint}</Text>}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    marginTop: getResponsiveValue(24),
    marginHorizontal: SIDE_PADDING_IOS,
  },
  heading: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
  },
  pending: {
    marginHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    color: colors.doveGray,
  },
  still: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
  disabled: { opacity: 0.5 },
  over: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(12) },
  texts: { flex: 1 },
  name: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22) },
  detail: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.doveGray },
  chevron: { alignSelf: 'center' },
});
