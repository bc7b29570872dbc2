/*
 * Puts the weekdays and the exceptions on one page, with a floating button and two modals over it.
 * A press on a day stores that day with its rule and opens the weekly editor, which saves by
 * itself and closes its modal through onSaved. The button opens the form for an exception, whose
 * draft is held here and not in the form, so that it outlives a dismissed dialog.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { type PickersValues, readRules } from '../availability';
import { EditorModal } from '../EditorModal';
import { AddNonRecurringEvent } from '../exceptions/AddNonRecurringEvent';
import { NonRecurringEvents } from '../exceptions/NonRecurringEvents';
import { useGetAvailableAndUnavailableTime } from '../useGetAvailableAndUnavailableTime';
import { Days } from './Days';
import { RegularAvailability, type SelectedDay } from './RegularAvailability';

/** When the person can work: every week, and in planned exceptions. */
export const MyAvailability = () => {
  const { data, query, exceptions, onRefresh } = useGetAvailableAndUnavailableTime();
  // Closing the modal doesn't clear it; the next press on a day replaces it. Whether the modal is
  // open is up to isRegularAvailabilityOpen alone.
  const [selectedDayData, setSelectedDayData] = useState<SelectedDay>();
  const [isRegularAvailabilityOpen, toggleAvailabilityModal] = useState(false);
  const [isAddEventModalOpened, toggleAddEventModal] = useState(false);
  // Undefined means there is no draft. Anything else, even an object without a single field set,
  // counts as work to lose while the modal is open.
  const [draft, setDraft] = useState<PickersValues>();
  // Whoever has dismissed the dialog finds the draft in it again, but isn't asked for it.
  useAskToLeave(isAddEventModalOpened && draft !== undefined);
  // Lifts the floating button 16 above the page end, the same distance as it keeps from the right
  // edge.
  const bottom = usePageEnd() + getResponsiveValue(16);
  return (
    <View style={styles.page}>
      <PageFrame title={t('myAvailability')} onRefresh={onRefresh}>
        <QueryContent query={query}>
          {() => (
            <View style={styles.aboveButton}>
              <Days
                availableTime={readRules(data)}
                changeSelectedDay={(selected) => {
                  // React puts both updates into one render, so the modal opens with the day just
                  // pressed and not with the one before.
                  setSelectedDayData(selected);
                  toggleAvailabilityModal(true);
                }}
              />
              <Text accessibilityRole="header" style={styles.heading}>
                {t('plannedNonRecurringEvent')}
              </Text>
              <NonRecurringEvents events={exceptions} />
            </View>
          )}
        </QueryContent>
      </PageFrame>
      {data && (
        <Touchable
          accessibilityLabel={t('addNonRecurringEvent')}
          accessibilityRole="button"
          onPress={() => toggleAddEventModal(true)}
          style={[styles.add, { bottom }]}
        >
          <MaterialIcon set={MATERIAL_ICON_SET} name="add" color={colors.white} size={getResponsiveValue(28)} />
        </Touchable>
      )}
      <EditorModal label={t('availability')} isOpen={isRegularAvailabilityOpen} setIsOpen={toggleAvailabilityModal}>
        {selectedDayData && <RegularAvailability {...selectedDayData} onSaved={() => toggleAvailabilityModal(false)} />}
      </EditorModal>
      <EditorModal label={t('addNonRecurringEvent')} isOpen={isAddEventModalOpened} setIsOpen={toggleAddEventModal}>
        <AddNonRecurringEvent draft={draft} setDraft={setDraft} toggleAddEventModal={toggleAddEventModal} />
      </EditorModal>
    </View>
  );
};

/**
 * Shared by the button and the padding under the list, which must change together: 56 for the
 * button and 32 more, before scaling, let the last exception stand clear of it. Half of it as the
 * radius makes the button round.
 */
const SIZE = getResponsiveValue(56);

const styles = StyleSheet.create({
  page: { flex: 1 },
  aboveButton: { paddingBottom: SIZE + getResponsiveValue(32) },
  heading: {
    marginHorizontal: SIDE_PADDING_ANDROID,
    marginTop: getResponsiveValue(24),
    marginBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  add: {
    position: 'absolute',
    right: getResponsiveValue(16),
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.deepBlue,
    elevation: 6,
    boxShadow: '0 3px 6px rgba(0, 0, 0, 0.3)',
  },
});
