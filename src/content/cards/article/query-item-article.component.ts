/*
 * Draws an article card from the data of its base class and adds one derived flag: whether there
 * are any words to go with the picture.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** A picture with a headline and a call to action. */
@Component({
  selector: 'nv-query-item-article',
  templateUrl: './query-item-article.component.html',
  styleUrl: './query-item-article.component.scss',
  imports: [ForwardArrowComponent, ImageComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemArticleComponent extends QueryItemBase {
  /**
   * One filled field is enough, the label of the button included. Empty strings count like missing
   * ones, so a look with four of them has no words.
   */
  protected readonly hasWords = computed(() => {
    const look = this.look();
    return !!(
      look.interstitialTitle ||
      look.interstitialSubtitle ||
      look.interstitialDescription ||
      look.interstitialCtaButtonLabel
    );
  });
}
