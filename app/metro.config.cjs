const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { checkRelease, publicSettings } = require('./release.cjs');

const root = path.resolve(__dirname, '..');
const config = getDefaultConfig(__dirname);

// The same map as `paths` in the root tsconfig.json and `alias` in vitest.config.ts.
const sources = {
  core: 'packages/core/src',
  platform: 'packages/platform/src',
  'mobile-components': 'packages/mobile-components/src',
  translations: 'translations/src',
  app: 'app',
};

config.resolver.resolveRequest = (context, name, platform) => {
  const [, part, rest] = /^@meridane\/([^/]+)\/(.+)$/.exec(name) ?? [];
  const folder = part && sources[part];
  return context.resolveRequest(context, folder ? path.join(root, folder, rest) : name, platform);
};

config.transformer.getTransformOptions = async (_entries, build) => {
  checkRelease(build);
  // A module is loaded when it is first used: the start does not wait for screens that nobody has opened.
  return { transform: { inlineRequires: true } };
};

if (process.env.NODE_ENV === 'production' && process.env.EXPO_PUBLIC_SERVER)
  config.cacheVersion += publicSettings();

// Components keep their names in the browser's bundle: reports of a failure and `npm run speed` tell them.
config.transformer.minifierConfig = { ...config.transformer.minifierConfig, keep_fnames: true };

// The browser's SQLite is a WebAssembly module, and the licences of the packages are a text.
config.resolver.assetExts.push('wasm', 'txt');

// Its worker shares memory with the page, which browsers only allow on an isolated page.
config.server.enhanceMiddleware = (middleware) => (request, response, next) => {
  response.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
  response.setHeader('Cross-Origin-Embedder-Policy', 'credentialless');
  return middleware(request, response, next);
};

module.exports = config;
