/**
 * Adds to app.json what depends on who builds. Updates over the air replace the app's code, so they are taken only
 * when they are signed: UPDATES_URL names the service, UPDATES_CERTIFICATE the file that proves the signer.
 */
module.exports = ({ config }) => {
  const { UPDATES_URL: url, UPDATES_CERTIFICATE: codeSigningCertificate } = process.env;
  if (!url) return { ...config, updates: { enabled: false } };
  if (!codeSigningCertificate) {
    throw new Error('UPDATES_URL is set but not UPDATES_CERTIFICATE: unsigned updates are never taken.');
  }
  return {
    ...config,
    runtimeVersion: { policy: 'appVersion' },
    updates: {
      url,
      codeSigningCertificate,
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
    },
  };
};
