import { getOverlayLayoutModel } from '@meridane/core/tips/film/overlays';
import type { LayoutModel } from '@meridane/core/tips/records';
import { type ComponentType, memo } from 'react';
import { FullPrimaryColorBoxInsert, FullShadowInsert, WhiteTransparentBoxInsert } from './insertLayouts';
import {
  BoxWithBarsOverlay,
  GradientBottomOverlay,
  LeftWithBoxOverlay,
  SimpleBottomOverlay,
  SimpleTopOverlay,
} from './overlayLayouts';
import type { OverlayProps } from './parts';
import { SurroundedTextOverlay } from './SurroundedTextOverlay';

const LAYOUTS: Readonly<Record<LayoutModel, ComponentType<OverlayProps>>> = {
  'simple-top': SimpleTopOverlay,
  'simple-bottom': SimpleBottomOverlay,
  'left-with-box': LeftWithBoxOverlay,
  'gradient-bottom': GradientBottomOverlay,
  'box-with-bars': BoxWithBarsOverlay,
  'surrounded-text': SurroundedTextOverlay,
  'full-shadow': FullShadowInsert,
  'white-transparent-box': WhiteTransparentBoxInsert,
  'full-primary-color-box': FullPrimaryColorBoxInsert,
};

/** A text over a video, in the layout that it names; nothing in one that this version doesn't know. */
export const OverlayView = memo(function OverlayView(props: OverlayProps) {
  const model = getOverlayLayoutModel(props.overlay);
  if (!model || !Object.hasOwn(LAYOUTS, model)) return null;
  const Layout = LAYOUTS[model];
  return <Layout {...props} />;
});
