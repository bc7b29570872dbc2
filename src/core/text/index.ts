import { createInstance } from 'i18next';
import { enTranslations } from './enTranslations';

export const i18n = createInstance();

// The texts stand in the bundle, so this is done when it returns: tables may translate while modules load.
void i18n.init({
  lng: 'en',
  resources: enTranslations,
  keySeparator: false,
  nsSeparator: false,
  interpolation: { escapeValue: false },
  missingInterpolationHandler: () => '',
  showSupportNotice: false,
});

/**
 * The text for a key, or the key itself when it has none, with every "{{name}}" replaced by that field of `values`.
 * Keys and values may come from the server, so nothing else in them has a meaning.
 */
export function t(key: string, values: object = {}): string {
  // A page has dozens of texts and few of them have anything to fill in: a table is a hundred times faster for the others.
  const text = texts.get(key) ?? key;
  return text.includes('{{') ? i18n.t(key, { replace: values, nest: false }) : text;
}

const texts = new Map<string, string>(Object.entries(enTranslations.en.translation));

const translation = { t, i18n };

/** For components. There is one language, so there is no change to wait for. */
export const useTranslation = () => translation;
