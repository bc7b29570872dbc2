import { isIos } from '#/core/platform';
import { Button } from '#/ui/Button';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { colors } from '#/ui/theme/colors';
import { useSubmit } from './useSubmit';

/** A word in the header of the iOS look, a bar at the foot of the Android look. */
export const Submit = (props: Parameters<typeof useSubmit>[0]) => {
  const { canSubmit, submitLoading, buttonLabel, onSubmit } = useSubmit(props);
  const disabled = !canSubmit || submitLoading;
  if (isIos) return <HeaderTextButton label={buttonLabel} onPress={onSubmit} disabled={disabled} />;
  return (
    <Button
      label={buttonLabel}
      onPress={onSubmit}
      disabled={disabled}
      loading={submitLoading}
      width="100%"
      backgroundColor={disabled ? 'rgba(5, 0, 57, 0.5)' : colors.deepBlue}
      borderColor={colors.tranparent}
    />
  );
};
