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

const EARTH_RADIUS = 6_378_245;
const ECCENTRICITY_SQUARED = 0.006693421622965943;

/** From WGS-84, which a phone's own receiver gives, to GCJ-02. Outside China the two are the same. */
export function gcj_encrypt(longitude: number, latitude: number) {
  if (longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271) {
    return { lng: longitude, lat: latitude };
  }
  const [x, y] = [longitude - 105, latitude - 35];
  const wave = (value: number, height: number, period: number) =>
    (2 / 3) * height * Math.sin((value * Math.PI) / period);
  const ripple = (value: number) => wave(x, 20, 1 / 6) + wave(x, 20, 1 / 2) + wave(value, 20, 1) + wave(value, 40, 3);
  const root = Math.sqrt(Math.abs(x));
  const east = 300 + x + 2 * y + 0.1 * (x * x + x * y + root) + ripple(x) + wave(x, 150, 12) + wave(x, 300, 30);
  const north =
    -100 + 2 * x + 3 * y + 0.2 * (y * y + root) + 0.1 * x * y + ripple(y) + wave(y, 160, 12) + wave(y, 320, 30);
  const angle = (latitude * Math.PI) / 180;
  const flattening = 1 - ECCENTRICITY_SQUARED * Math.sin(angle) ** 2;
  const degree = (EARTH_RADIUS * Math.PI) / 180 / Math.sqrt(flattening);
  return {
    lng: longitude + east / (degree * Math.cos(angle)),
    lat: latitude + (north * flattening) / (degree * (1 - ECCENTRICITY_SQUARED)),
  };
}
