import 'expo';
import '#/app/gestureHandler';
import '#/core/settings';
// Slices and tables translate their texts while they load, so the texts come first.
import '#/core/text';
// A push message may start the app without drawing it: what answers the message must stand all the same.
import '#/app/start';
import { App } from '#/app/App';
import { register } from '#/app/register';

register(App);
