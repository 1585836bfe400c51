import { Pipe, PipeTransform } from '@angular/core';

/** Cuts a rich text after so many characters of text. The markup stays whole. */
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  transform(
    html: string | null | undefined,
    [limit = 20, suffix = ' ...']: readonly (string | number)[] = [],
  ): string {
    // In a document that is only parsed no script runs and no picture loads.
    const parsed = new DOMParser().parseFromString(html ?? '', 'text/html');
    // Their contents would count as text.
    parsed.querySelectorAll('script, style').forEach((element) => element.remove());

    let left = parseInt(String(limit), 10);
    const texts = parsed.createTreeWalker(parsed.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const text = texts.currentNode as Text;
      // Whole characters: half an emoji would show as a question mark.
      const characters = [...text.data];
      if (characters.length > left) {
        text.data = characters.slice(0, left).join('') + suffix;
        removeAllAfter(text);
        break;
      }
      left -= characters.length;
    }
    return parsed.body.innerHTML;
  }
}

function removeAllAfter(node: Node): void {
  for (let part = node; part.nodeName !== 'BODY'; part = part.parentNode as Node)
    while (part.nextSibling) part.nextSibling.remove();
}
