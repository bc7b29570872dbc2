import { t } from '#/core/text';

/** A vacancy's title until somebody gives it one. */
export const titleOf = ({ name }: { name: string }) => t('{{name}} Vacancy', { name });
