import { errorText, SENDER_LEFT } from '#/core/api/errors';
import { ErrorType, formatError } from './formatError';

export type AlertType = 'error' | 'info' | 'success' | 'warn';

/** The banner view, as the rest of the app sees it. */
export type DropDown = { alert: (type: AlertType, title: string, message: string) => void };

/** The one banner view there is, within reach of code that runs outside any screen. */
export const DropDownHolder = {
  dropDown: null as DropDown | null,
  setDropDown(dropDown: DropDown | null) {
    DropDownHolder.dropDown = dropDown;
  },
  alert(type: AlertType, title: string, message = '') {
    DropDownHolder.dropDown?.alert(type, title, message);
  },
};

type Notice = { alertType: AlertType; title: string; description?: string };

/** Shows a short message that closes by itself. Before the app has drawn its root there is nobody to tell. */
export const notify = ({ alertType, title, description }: Notice) => {
  if (title !== SENDER_LEFT && description !== SENDER_LEFT) DropDownHolder.alert(alertType, title, description);
};

export const notifyGqlError = (error: { message: string }) =>
  notify({
    alertType: 'error',
    title: formatError({ errorType: ErrorType.GraphqlError, message: errorText(error) }),
  });
