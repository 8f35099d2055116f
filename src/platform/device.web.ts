export function terminalName() {
  const browser = /(Edg|Firefox|Chrome|Safari)\/[\d.]+/.exec(navigator.userAgent)?.[0] ?? 'Browser';
  return `${browser} / ${navigator.platform}`;
}

export const isIPhone = () => navigator.userAgent.includes('iPhone');

export const buildNumber = () => '';
