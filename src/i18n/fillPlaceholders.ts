/** Matches "{{name}}", "{{- name}}", and "{{name, format}}". The minus sign has no effect. */
const VALUE = /{{-?([^{},]*)(?:,([^{}]*))?}}/g;

/** Matches "$t(key)" and "$t(key, format)". The key can contain placeholders: "$t({{name}})". */
const NESTED_TRANSLATION = /\$t\(((?:[^(),{}]|{{[^{}]*}})*)(?:,([^(){}]*))?\)/g;

const PLACEHOLDER = new RegExp(`${NESTED_TRANSLATION.source}|${VALUE.source}`, 'g');

type Replacements = {
  getValue: (name?: string, format?: string) => string;
  getTranslation: (key: string, format?: string) => string;
};

/**
 * Replaces the placeholders in a translation, but not in the inserted values: a player's name may contain "{{" or
 * "$t(".
 */
export function fillPlaceholders(text: string, {getValue, getTranslation}: Replacements) {
  const fillValues = (key: string) =>
    key.replace(VALUE, (_, name?: string, format?: string) => getValue(name, format));

  return text.replace(
    PLACEHOLDER,
    (_, key?: string, keyFormat?: string, valueName?: string, valueFormat?: string) => {
      const isNestedTranslation = key !== undefined;
      if (!isNestedTranslation) return getValue(valueName, valueFormat);
      return getTranslation(fillValues(key).trim(), keyFormat);
    },
  );
}
