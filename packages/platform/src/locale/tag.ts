/** iPhones say "zh-Hant-TW" where the region alone tells which Chinese is meant. */
export const withoutTraditionalScript = (tag: string): string => tag.replace(/^zh-Hant-/, 'zh-');
