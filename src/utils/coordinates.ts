const X_PI = (Math.PI * 3000) / 180;
const LNG_OFFSET = 0.0065;
const LAT_OFFSET = 0.006;

/** From BD-09, in which one map service gives positions, to GCJ-02, which the others take. */
export function bd_decrypt(longitude: number, latitude: number) {
  const [lng, lat] = warp(longitude - LNG_OFFSET, latitude - LAT_OFFSET, -1);
  return { lng, lat };
}

/** From GCJ-02 to BD-09. */
export function bd_encrypt(longitude: number, latitude: number) {
  const [lng, lat] = warp(longitude, latitude, 1);
  return { bd_lng: lng + LNG_OFFSET, bd_lat: lat + LAT_OFFSET };
}

function warp(x: number, y: number, direction: 1 | -1) {
  const radius = Math.hypot(x, y) + direction * 0.00002 * Math.sin(y * X_PI);
  const angle = Math.atan2(y, x) + direction * 0.000003 * Math.cos(x * X_PI);
  return [radius * Math.cos(angle), radius * Math.sin(angle)] as const;
}
