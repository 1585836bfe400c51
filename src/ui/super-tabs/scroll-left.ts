/**
 * Animates scrollLeft, with the browser's smooth scrolling where that is asked for and supported,
 * otherwise frame by frame along an eased curve.
 */
const DURATION = 300;

/**
 * Slow at both ends: a quarter of the time covers 0.0625 of the way, half of it 0.5.
 */
const ease = (part: number): number =>
  part < 0.5 ? 4 * part ** 3 : (part - 1) * (2 * part - 2) ** 2 + 1;

/** Glides to a horizontal offset. Call the answer to stop on the way, as a finger does. */
export function animateScrollLeft(
  element: HTMLElement,
  target: number,
  isNative = false,
  duration = DURATION,
): () => void {
  if (duration > 0 && isNative && 'scrollBehavior' in document.documentElement.style) {
    element.scrollTo({ left: target, behavior: 'smooth' });
    // A scroll to the present place ends the smooth one.
    return () => element.scrollTo({ left: element.scrollLeft });
  }
  let frame = requestAnimationFrame((start) => {
    const from = element.scrollLeft;
    const step = (now: number) => {
      const part = duration > 0 ? Math.min(1, (now - start) / duration) : 1;
      element.scrollLeft = part < 1 ? Math.ceil(ease(part) * (target - from) + from) : target;
      if (part < 1) frame = requestAnimationFrame(step);
    };
    step(start);
  });
  return () => cancelAnimationFrame(frame);
}
