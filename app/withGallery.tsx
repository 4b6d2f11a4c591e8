import type { ComponentType } from 'react';

/** The gallery of controls belongs to the browser run: a phone opens the app. */
export const withGallery = (App: ComponentType): ComponentType => App;
