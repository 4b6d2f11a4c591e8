export type CategoriesState = Readonly<Record<string, unknown>>;

export const initialCategories: CategoriesState = {};
