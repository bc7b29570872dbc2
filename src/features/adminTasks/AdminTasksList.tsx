/*
 * Lists the kinds of work that wait for an administrator and leads to the page of each. Approving
 * absences is offered to whoever gets here, while the other two rows depend on a permission. The
 * page filters labels and routes into one array first and then draws a row for each, so a task
 * without its permission leaves no gap.
 */
import { StyleSheet, View } from 'react-native';
import { usesV2 } from '#/core/access/timeKeeping';
import { useCanDo } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import {
  ADMIN_APPROVAL,
  ADMIN_APPROVE_TIME_STACK,
  ADMIN_APPROVE_TIME_V2,
  VERIFY_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';

const { AbsVacVerify, TimeEntryView } = PermissionEnum;

export const AdminTasksList = () => {
  const navigation = useTypedNavigation();
  const canDo = useCanDo();
  // Picks between the two routes for approving time. Without a selected user of an organisation
  // the value is falsy, and the row leads to ADMIN_APPROVE_TIME_STACK.
  const isV2 = useAppSelector(({ user }) => user.selectedOrgUser && usesV2(user.selectedOrgUser));
  // The texts' table has "Verify sub assignments" in the words of a page's title, so none of these are looked up in it.
  const tasks = [
    { label: 'Approve absences', route: ADMIN_APPROVAL },
    ...(canDo([AbsVacVerify]) ? [{ label: 'Verify sub assignments', route: VERIFY_ADMIN_ROUTE }] : []),
    ...(canDo([TimeEntryView])
      ? [{ label: 'Approve time', route: isV2 ? ADMIN_APPROVE_TIME_V2 : ADMIN_APPROVE_TIME_STACK }]
      : []),
  ];
  return (
    <PageFrame title={t('tasks')} isFirst>
      <View style={styles.line} />
      {tasks.map(({ label, route }) => (
        <FormOption key={label} label={label} value=" " onPress={() => navigation.navigate(route)} />
      ))}
    </PageFrame>
  );
};

const styles = StyleSheet.create({ line: { height: StyleSheet.hairlineWidth, backgroundColor: colors.grey3 } });
