import { buildMainAppComponent } from './boot/buildMainAppComponent';
import { DEFAULT_CONFIG } from './config/defaultConfig';
import { EDITION_CONFIG } from './config/editionConfig';
import bgImage from './config/img/bg-login.gif';
import logo from './config/img/logo.png';
import { completeConfig } from './config/mergeConfig';

/** The app as this edition has it. */
export const App = buildMainAppComponent(completeConfig(DEFAULT_CONFIG, EDITION_CONFIG, { logo, bgImage }));
