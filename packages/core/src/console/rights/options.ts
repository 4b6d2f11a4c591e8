import type { Maybe } from '../ids';
import type { MemberUserProfileState } from '../state';

// The options of a record that has some; those of the acting account are in `account.ts`

/** Makes the test for a record that has one of these options. */
export const hasOneOption =
  (...wanted: readonly string[]) =>
  (record: Maybe<{ readonly options?: Maybe<readonly string[]> }>): boolean =>
    !!record?.options?.some((option) => wanted.includes(option));

/** Such members hold every right over their own account. */
export const isEnterprise = hasOneOption('enterprise');
export const isDemo = (member: Maybe<MemberUserProfileState>): boolean => member?.profile?.role === 'demo';

export const canUploadUserExtData = hasOneOption('sirh');
export const canAddUserByCriteria = hasOneOption('sirh', 'sso');
export const hasOptionGoogleGroups = hasOneOption('googleGroups');
export const hasOptionPreviewFeatures = hasOneOption('featurePreview');
export const hasOptionTips = hasOneOption('tips');
export const hasOptionBetaFeatures = hasOneOption('featureBeta');
export const hasOptionAlphaFeatures = hasOneOption('featureAlpha');
export const hasOptionAdvancedDesign = hasOneOption('advanced-design');
export const hasOptionBarcodeScanner = hasOneOption('barcode-scan');
export const hasOptionStats = hasOneOption('user-statistics');
export const hasOptionLessonCollaboration = hasOneOption('lesson-collaboration');
