import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useCanDo } from '#/core/access/useCanDo';
import type { PermissionEnum } from '#/core/api/schema.generated';
import { SectionsToggle } from '#/ui/ios/SectionsToggle';

type Props<Value> = {
  /** One with a permission is only for those who have it. */
  roles: readonly { value: Value; label: string; permission?: PermissionEnum | null }[];
  roleFilter: Value;
  onRoleChange: (value: Value) => void;
  customStyles?: StyleProp<ViewStyle>;
};

/** Chooses a role in the iOS look. The Android look has a `TabSelector`. */
export const RoleSelector = <Value,>({ roles, roleFilter, onRoleChange, customStyles }: Props<Value>) => {
  const canDo = useCanDo();
  return (
    <View style={customStyles}>
      <SectionsToggle
        options={roles.filter(({ permission }) => !permission || canDo([permission]))}
        value={roleFilter}
        onChange={onRoleChange}
      />
    </View>
  );
};
