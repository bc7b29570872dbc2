/*
 * Shows the details of a clock-in as rows of an icon and text. The type of the info chooses
 * between two layouts: position, job and location for one reached by choices, or position,
 * location, hours and number for an assignment. Both build on Row, which keeps the icons in line
 * and lets long text wrap.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { CurrentInfo } from './machine';

/** What somebody is clocked in to, or will be. */
export const Info = (info: CurrentInfo) => (
  <View style={styles.block}>
    {info.type === 'upToLocation' ? <EmployeeInfo {...info} /> : <SubstituteInfo {...info} />}
  </View>
);

/**
 * Picks one case out of the CurrentInfo union and drops its tag, so each layout can read the
 * fields of its own case and no others.
 */
type Of<Kind> = Omit<Extract<CurrentInfo, { type: Kind }>, 'type'>;

/**
 * The chevron sits between two texts in a wrapping row, so a long position name may move it and
 * the job to the next line.
 */
const EmployeeInfo = ({ positionName, jobName, locationName }: Of<'upToLocation'>) => (
  <>
    <Row icon="briefcase-outline">
      <Text style={styles.text}>{positionName}</Text>
      <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colorsV2.deepBlue60} size={ICON_SIZE} />
      <Text style={styles.text}>{jobName}</Text>
    </Row>
    <Row icon="office-building-outline">
      <Text style={styles.text}>{locationName}</Text>
    </Row>
  </>
);

/**
 * Without a replaced employee the position stands alone; otherwise the spread fills firstName and
 * lastName in the translated sentence. An assignmentId of 512 is shown as C512.
 */
const SubstituteInfo = (info: Of<'assignment'>) => {
  const { positionName, replacingEmployee, locationName, startTime, endTime, assignmentId } = info;
  return (
    <>
      <Row icon="briefcase-outline">
        <Text style={styles.text}>
          {replacingEmployee
            ? t('{{positionName}} for {{firstName}} {{lastName}}', { positionName, ...replacingEmployee })
            : positionName}
        </Text>
      </Row>
      <Row icon="office-building-outline">
        <Text style={styles.text}>{locationName}</Text>
      </Row>
      <Row icon="clock-outline">
        <Text style={styles.text}>{t('{{startTime}} - {{endTime}}', { startTime, endTime })}</Text>
      </Row>
      <Row icon="pound">
        <Text style={styles.text}>{`C${assignmentId}`}</Text>
      </Row>
    </>
  );
};

/**
 * Row looks names up in the community icon set, so a new name here must exist there. The chevron
 * comes from the other set and is drawn without Row.
 */
type Icon = 'briefcase-outline' | 'office-building-outline' | 'clock-outline' | 'pound';

const Row = ({ icon, children }: { icon: Icon; children: ReactNode }) => (
  <View style={styles.row}>
    <MaterialIcon
      set={MATERIAL_COMMUNITY_ICON_SET}
      name={icon}
      color={colorsV2.deepBlue60}
      size={ICON_SIZE}
      style={styles.icon}
    />
    <View style={styles.texts}>{children}</View>
  </View>
);

/**
 * Declared below the components that use it, which works because they read it when they render,
 * after the module has run to its end.
 */
const ICON_SIZE = getResponsiveValue(18);

/**
 * Both the group of texts and each text may shrink; otherwise a long name would run out of the row
 * instead of wrapping.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12), gap: getResponsiveValue(6) },
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: getResponsiveValue(10) },
  texts: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  text: {
    flexShrink: 1,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colorsV2.deepBlue100,
  },
});
