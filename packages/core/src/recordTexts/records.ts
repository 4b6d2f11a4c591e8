/** One translation of a field. */
export interface TranslatedValue<T = string> {
  /** Lower-case language code. */
  readonly lang: string;
  readonly value?: T;
}

export type I18nValueList<T = string> = readonly TranslatedValue<T>[];

/** Fields that may each have a companion list of translations, named after the field. */
export type Translated<Fields> = Fields & {
  readonly [Name in keyof Fields & string as `${Name}_i18n`]?: I18nValueList<NonNullable<Fields[Name]>>;
};

/** The names of the fields that have translations beside them. */
export type TranslatedField<Record> = {
  [Name in keyof Record]-?: Name extends `${infer Field}_i18n` ? Field : never;
}[keyof Record];

/** The rich-text editor's own form of a text, stored as it comes. */
export type EditorContent = Readonly<Record<string, unknown>>;
