type Color = [red: number, green: number, blue: number, alpha: number];

/**
 * The texts that are seen without scrolling and are too small or too pale. It runs in the page. Where a picture lies
 * behind a text, only its size is judged, and a text that is disabled not at all. Buttons inside
 * buttons are faults, too.
 */
export function findUnreadable() {
  const LEAST_SIZE = 12;
  const faults = new Set<string>();
  // `elementsFromPoint` leaves out elements that let taps through.
  const style = document.head.appendChild(document.createElement('style'));
  style.textContent = '* { pointer-events: auto !important }';
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const { parentElement: holder, data } = walker.currentNode as Text;
    const range = document.createRange();
    range.selectNodeContents(walker.currentNode);
    if (holder && data.trim()) judge(holder, data, getComputedStyle(holder).color, range.getClientRects());
  }
  for (const field of document.querySelectorAll<HTMLInputElement>('input, textarea')) {
    const { value, placeholder } = field;
    const ink = getComputedStyle(field, value ? undefined : '::placeholder').color;
    if (value || placeholder) judge(field, value || placeholder, ink, field.getClientRects());
  }
  style.remove();
  // Screen readers take the outer button as a whole, so the inner one cannot be reached.
  for (const { textContent } of document.querySelectorAll('button button'))
    faults.add(`"${textContent}" is a button inside a button`);
  return [...faults];

  function judge(holder: Element, text: string, written: string, [area]: DOMRectList) {
    const ink = parse(written);
    if (!area || ink[3] === 0 || holder.closest('[aria-disabled=true], :disabled')) return;
    const stack = document.elementsFromPoint(area.x + area.width / 2, area.y + area.height / 2);
    const place = stack.indexOf(holder);
    if (place < 0 || stack.slice(0, place).some((above) => !holder.contains(above) && colorOf(above)?.[3] === 1))
      return;
    const { fontSize, fontWeight } = getComputedStyle(holder);
    const size = Number.parseFloat(fontSize);
    const name = text.trim().slice(0, 20);
    if (size < LEAST_SIZE) faults.add(`"${name}" has size ${size}`);
    const contrast = contrastOn(stack.slice(place), holder, ink);
    const isLarge = size >= (Number(fontWeight) >= 700 ? 18.7 : 24);
    if (contrast < (isLarge ? 3 : 4.5)) faults.add(`"${name}" has contrast ${contrast.toFixed(1)}`);
  }

  /** The lowest contrast between the text's colour and what lies behind it, down to the first opaque background. */
  function contrastOn(stack: Element[], holder: Element, ink: Color) {
    const behind: Color[] = [];
    let grounds: Color[] = [[255, 255, 255, 1]];
    for (const element of stack) {
      const { backgroundImage, opacity } = getComputedStyle(element);
      if (/url\(/.test(backgroundImage) || element.matches('img, svg, canvas, video, iframe'))
        return Number.POSITIVE_INFINITY;
      if (element.contains(holder)) ink[3] *= Number(opacity);
      const stops = backgroundImage.match(/rgba?\(.+?\)/g);
      if (stops) {
        grounds = stops.map(parse);
        break;
      }
      const color = colorOf(element);
      if (color?.[3] === 1) {
        grounds = [color];
        break;
      }
      if (color) behind.push(color);
    }
    return Math.min(
      ...grounds.map((lowest) => {
        const ground = behind.reduceRight(mixed, lowest);
        const [darker = 0, lighter = 0] = [brightnessOf(ground), brightnessOf(mixed(ground, ink))].sort(
          (a, b) => a - b,
        );
        return (lighter + 0.05) / (darker + 0.05);
      }),
    );
  }

  function colorOf(element: Element) {
    const color = parse(getComputedStyle(element).backgroundColor);
    return color[3] ? color : undefined;
  }

  function parse(color: string): Color {
    const [red = 0, green = 0, blue = 0, alpha = 1] = (color.match(/[\d.]+/g) ?? []).map(Number);
    return [red, green, blue, alpha];
  }

  function mixed(under: Color, [red, green, blue, alpha]: Color): Color {
    const mix = (over: number, below: number) => over * alpha + below * (1 - alpha);
    return [mix(red, under[0]), mix(green, under[1]), mix(blue, under[2]), 1];
  }

  /** As the accessibility guidelines measure it. */
  function brightnessOf(color: Color) {
    const [red = 0, green = 0, blue = 0] = color
      .slice(0, 3)
      .map((channel) => (channel <= 10 ? channel / 255 / 12.92 : ((channel / 255 + 0.055) / 1.055) ** 2.4));
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  }
}
