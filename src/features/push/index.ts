export { answerInBackground } from './answerInBackground';
export { type NotificationSound, notificationSounds } from './notificationSounds';
export { heldRole, openInRole } from './openInRole';
export { useDeleteUserDeviceMutation } from './operations.generated';
export { registerFCMDevice } from './registerFCMDevice';
export { useGetInitialNotification } from './useGetInitialNotification';
export { useOnMessage } from './useOnMessage';
