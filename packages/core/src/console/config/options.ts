import { hasOneOption } from '../rights/options';

export {
  hasOptionAdvancedDesign,
  hasOptionGoogleGroups,
  hasOptionLessonCollaboration,
  hasOptionPreviewFeatures,
  hasOptionTips,
} from '../rights/options';

export const hasOptionHierarchy = hasOneOption('hierarchy');
export const hasNewTextEditor = hasOneOption('textEditorV2');
export const hasOptionLive = hasOneOption('live');
export const hasOptionCertificate = hasOneOption('certificate');
/** Unlike its namesake among the rights, it also takes the misspelt option that some accounts have. */
export const hasOptionBarcodeScanner = hasOneOption('barecode-scan', 'barcode-scan');
