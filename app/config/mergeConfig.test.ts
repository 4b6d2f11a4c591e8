import { expect, it } from 'vitest';
import { DEFAULT_CONFIG } from './defaultConfig';
import { EDITION_CONFIG } from './editionConfig';
import { completeConfig, mergeDefaultConfigWithAppConfig } from './mergeConfig';

const pictures = { logo: 1, bgImage: 2 };

it('lays the edition over the base, except for what no edition may change', () => {
  const loginConfig = { ...EDITION_CONFIG.overrides?.loginConfig, minPasswordLength: 4, logo: 9 };
  const params = completeConfig(DEFAULT_CONFIG, { ...EDITION_CONFIG, overrides: { loginConfig } }, pictures);
  expect(params.appConfig).toMatchObject({
    _ownerMemberId: DEFAULT_CONFIG._ownerMemberId,
    environment: 'prod',
    appVersion: '11.9.47',
    appDisplayName: 'meridane',
    appName: 'kavrimo-training',
  });
  expect(params.overrides.loginConfig).toMatchObject({ type: 'saml', minPasswordLength: 8, ...pictures });
  expect(params).not.toHaveProperty('persistence');
});

it('files the edition’s own texts by locale, the later one counting', () => {
  const translations = [
    { locale: 'fr', value: { ok: 'Oui' } },
    { locale: 'fr', value: { ok: 'D’accord' } },
  ];
  const memberConfig = { _id: 'c', _memberId: 'm', design: { translations } };
  const merged = mergeDefaultConfigWithAppConfig(DEFAULT_CONFIG, { memberConfig });
  expect(merged.translations).toEqual({ fr: { ok: 'D’accord' } });
});

it('says what an edition lacks', () => {
  const merge = () =>
    mergeDefaultConfigWithAppConfig(DEFAULT_CONFIG, { memberConfig: { _id: 'c', _memberId: 'm' } });
  expect(merge).toThrow('memberConfig.design');
});
