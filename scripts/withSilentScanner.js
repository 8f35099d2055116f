const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const SENDERS = 'com.google.android.datatransport.runtime.backends.TransportBackendDiscovery';
const TO_GOOGLE = 'backend:com.google.android.datatransport.cct.CctBackendFactory';

/** Android's camera reads codes with Google's ML Kit, which reports each use to Google. This takes away its sender. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(mod.modResults);
    const [application] = manifest.application;
    const isOther = ({ $ }) => $['android:name'] !== SENDERS;
    application.service = [
      ...(application.service ?? []).filter(isOther),
      { $: { 'android:name': SENDERS }, 'meta-data': [{ $: { 'android:name': TO_GOOGLE, 'tools:node': 'remove' } }] },
    ];
    return mod;
  });
