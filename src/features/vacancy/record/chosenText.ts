import { t } from '#/core/text';

/** What a row says of a choice, in both looks also before there is one. */
export const chosenText = (name?: string | null) => name || `${t('select')}...`;
