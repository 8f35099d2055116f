const { SCRIPT_UPDATE_URL: url, SCRIPT_CERTIFICATE: certificate } = process.env;

/** A phone takes script bundles only over https, and only those that are signed for its build's certificate. */
function scriptUpdates() {
  if (!url) return { enabled: false };
  if (!url.startsWith('https://') || !certificate) {
    throw new Error('SCRIPT_UPDATE_URL must be an https address, and SCRIPT_CERTIFICATE the file of a certificate.');
  }
  return {
    url,
    checkAutomatically: 'NEVER',
    codeSigningCertificate: certificate,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

module.exports = ({ config }) => ({ ...config, runtimeVersion: { policy: 'appVersion' }, updates: scriptUpdates() });
