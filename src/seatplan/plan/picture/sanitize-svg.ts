const ELEMENTS = new Set(
  `svg g defs symbol use title desc path rect circle ellipse line polyline polygon text tspan textPath
  image linearGradient radialGradient stop pattern clipPath mask marker switch a`
    .toLowerCase()
    .split(/\s+/),
);
/** A part of the same picture, or pixels. */
const SAFE_LINK = /^\s*(#|https:|data:image\/(png|jpe?g|gif|webp);)/i;
const OUTSIDE_URL = /url\(\s*["']?(?!\s*#)|@import|expression/i;

/**
 * The server's picture of a hall as an element, with nothing in it but shapes and words: what could run,
 * load or lead somewhere is left out.
 */
export function sanitizeSvg(markup: string): SVGSVGElement | undefined {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  const svg = body.querySelector('svg');
  if (!svg) return undefined;
  inlineStyles(svg);
  for (const element of [svg, ...svg.querySelectorAll('*')]) {
    if (!ELEMENTS.has(element.localName.toLowerCase())) {
      element.remove();
      continue;
    }
    for (const { name, value } of [...element.attributes])
      if (!isSafe(name.toLowerCase(), value, element)) element.removeAttribute(name);
  }
  return document.importNode(svg, true);
}

/** Of a link only its shapes stay: without an address it leads nowhere. */
const isSafe = (name: string, value: string, { localName }: Element): boolean =>
  !name.startsWith('on') &&
  (!/(^|:)href$/.test(name) || (localName !== 'a' && SAFE_LINK.test(value))) &&
  !OUTSIDE_URL.test(value);

/** Drawing programs colour by class. A style sheet would reach the rest of the app: attributes don't. */
function inlineStyles(svg: SVGSVGElement): void {
  const sheet = new CSSStyleSheet();
  const styles = [...svg.querySelectorAll('style')].map(({ textContent }) => textContent);
  sheet.replaceSync(styles.join('\n'));
  // From the last rule to the first, each before what is there: so the later one counts.
  for (const rule of [...sheet.cssRules].reverse()) {
    if (!(rule instanceof CSSStyleRule) || OUTSIDE_URL.test(rule.cssText)) continue;
    for (const element of svg.querySelectorAll<SVGElement>(rule.selectorText))
      element.style.cssText = `${rule.style.cssText} ${element.style.cssText}`;
  }
}
