import { isNativePlatform } from '../../device/plugins/runtime';

const isStandIn = (node: Node | null): node is Element => node?.nodeName === 'FONT';

/**
 * A browser that translates the page puts elements of its own in place of the app's texts, which the
 * app would go on changing where nobody sees them. A text that changes takes its place again, for the
 * browser to translate it anew; one that goes takes its stand-in along.
 */
export function watchTranslatedTexts(): void {
  if (isNativePlatform()) return;
  const standIns = new WeakMap<Node, Element>();
  const changes = new MutationObserver((records) =>
    records.forEach(({ target }) => standIns.get(target)?.replaceWith(target)),
  );
  new MutationObserver((records) => {
    for (const { removedNodes, addedNodes, previousSibling, nextSibling } of records) {
      const [text] = removedNodes;
      if (!(text instanceof Text)) continue;
      const standIn = [...addedNodes, previousSibling, nextSibling].find(isStandIn);
      if (!standIn) continue;
      standIns.set(text, standIn);
      changes.observe(text, { characterData: true });
      text.remove = () => {
        standIn.remove();
        Text.prototype.remove.call(text);
      };
    }
  }).observe(document.body, { childList: true, subtree: true });
}
