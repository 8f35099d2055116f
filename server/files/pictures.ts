/** Files of the seed data: there are no photos of them, so their names are drawn. */
export const pictures = {
  'pic-id-card-front': '居民身份证（人像面）',
  'pic-id-card-back': '居民身份证（国徽面）',
  'pic-driving-licence': '机动车驾驶证',
  'pic-driving-licence-back': '机动车驾驶证（副页）',
  'pic-qualification': '道路运输从业资格证',
  'pic-driver': '驾驶员照片',
  'pic-vehicle-licence': '机动车行驶证',
  'pic-vehicle-licence-back': '机动车行驶证（副页）',
  'pic-transport-certificate': '道路运输证',
  'pic-ship-certificate': '船舶检验证书',
  'pic-collection-proof': '资金代收委托书',
  'pic-advert-start': '安全行车 准时送达',
  'pic-advert-my': '邀请好友 一起接单',
  'pic-loading': '装货磅单',
  'pic-unloading': '卸货磅单',
  'pic-loading-site': '装货现场',
  'pic-unloading-site': '卸货现场',
  'pic-check-item': '检',
} as const;

export type PictureId = keyof typeof pictures;

const isPicture = (id: string): id is PictureId => Object.hasOwn(pictures, id);

export function drawPicture(id: string) {
  if (!isPicture(id)) return undefined;
  if (id === 'pic-check-item') return drawIcon(pictures[id]);
  return id.startsWith('pic-advert') ? drawAdvert(pictures[id]) : drawPaper(pictures[id]);
}

const drawPaper = (
  text: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" width="600" height="400">
<rect width="600" height="400" fill="#fff4e2"/>
<rect x="16" y="16" width="568" height="368" rx="16" fill="none" stroke="#ffa632" stroke-width="4"/>
<text x="300" y="212" font-size="36" font-family="sans-serif" text-anchor="middle" fill="#7a4a00">${text}</text>
</svg>`;

const drawIcon = (text: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" width="48" height="48">
<rect width="48" height="48" rx="12" fill="#ffe3b8"/>
<text x="24" y="33" font-size="26" font-family="sans-serif" text-anchor="middle" fill="#7a4a00">${text}</text>
</svg>`;

/** Without a size of its own: it fills a screen as well as a banner. */
const drawAdvert = (text: string) => `<svg xmlns="http://www.w3.org/2000/svg">
<rect width="100%" height="100%" fill="#ffe3b8"/>
<text x="50%" y="50%" dy="9" font-size="26" font-family="sans-serif" text-anchor="middle" fill="#7a4a00">${text}</text>
</svg>`;

/** The bank's code on a disc whose colour follows from it. */
export function drawBankLogo(bankCode: string) {
  const letters = bankCode.replace(/\W/g, '').slice(0, 4);
  const hue = (Number.parseInt(letters, 36) || 0) % 360;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80" width="80" height="80">
<circle cx="40" cy="40" r="40" fill="hsl(${hue}, 60%, 40%)"/>
<text x="40" y="48" font-size="22" font-family="sans-serif" text-anchor="middle" fill="#fff">${letters}</text>
</svg>`;
}
