import { createSelector } from 'reselect';
import type { ImageList, ImageType } from '../common/images';
import { getImageUrlWithType, imageUrl } from '../common/images';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import { BASE_DESIGN, type Design, type DesignRecord, type MemberConfigRecord } from './records';

const COLORS = ['mainColor', 'mainColorText', 'secondaryColor', 'secondaryColorText'] as const;

const hasAllColors = (design: DesignRecord): design is Design => COLORS.every((color) => design[color]);

/** A design that lacks a colour takes the built-in one: screens compute with colours and can't do without. */
const completeColors = memo((design: DesignRecord): Design => {
  if (hasAllColors(design)) return design;
  const { mainColor, mainColorText, secondaryColor, secondaryColorText } = design;
  return {
    ...design,
    mainColor: mainColor || BASE_DESIGN.mainColor,
    mainColorText: mainColorText || BASE_DESIGN.mainColorText,
    secondaryColor: secondaryColor || BASE_DESIGN.secondaryColor,
    secondaryColorText: secondaryColorText || BASE_DESIGN.secondaryColorText,
  };
});

const getBaseDesign = createSelector(
  (state: RootState) => state.memberDesign.defaultDesign,
  (override): Design => (override ? completeColors({ ...BASE_DESIGN, ...override }) : BASE_DESIGN),
);

/** An entry may also be a design itself instead of a configuration that holds one. */
const designOf = (entry: MemberConfigRecord | DesignRecord | undefined): DesignRecord | undefined => {
  if (!entry) return undefined;
  if ('mainColor' in entry && entry.mainColor) return entry;
  return 'design' in entry ? entry.design : undefined;
};

/** The design in force: the selected one, else the last that came, else the built-in one. */
export const getDesign: (state: RootState) => Design = createSelector(
  (state: RootState) => state.memberDesign.allDesigns,
  (state: RootState) => state.appContext.selectedDesign,
  getBaseDesign,
  (allDesigns, selected, base) => {
    const design = selected ? allDesigns[selected]?.design : designOf(Object.values(allDesigns).at(-1));
    return design ? completeColors(design) : base;
  },
);

const getCompanyLogo = (state: RootState): ImageList | undefined => {
  const selected = state.appContext.selectedDesign;
  const design = selected ? state.memberDesign.allDesigns[selected]?.design : getDesign(state);
  return design?.companyLogo;
};

/** The address of the organisation's logo. */
export const getLogo = (state: RootState): string | null =>
  getImageUrlWithType(getCompanyLogo(state), 'original');

export const baseline = (state: RootState): string | undefined => getDesign(state).baseline;

export const message = (state: RootState): string | undefined => getDesign(state).message;

/** A published tip waits until someone has validated it. */
export const tipsRequireValidation = (state: RootState): boolean | undefined =>
  getDesign(state).tipsRequireValidation;

export function getDesignById<T extends { readonly _id?: string }>(
  designs: readonly T[] | null | undefined,
  id: string | null | undefined,
): T | null | undefined {
  if (!designs?.length || !id) return null;
  return designs.find((design) => design._id === id);
}

/** How an organisation is called where the user chooses among several. */
export const getDesignName = (config: MemberConfigRecord | null | undefined): string =>
  config?.companyName || config?.email || config?._memberId || '';

export const getIcon = (
  images: ImageList | null | undefined,
  type: ImageType = 'mobile',
): string | undefined => imageUrl(images, type);
