/*
 * Renders one button that shares an event when clicked. With a label it is a row named by its own
 * text; without one it is an icon and gets an aria-label made from its target. A click gathers the
 * inputs into one request to SocialSharingService.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { BranchProvider, LinkObject } from '../../device/links/branch.provider';
import { ShareTarget, SocialSharingService } from '../../device/sharing/social-sharing.service';
import { EventItem } from '../../store/model/event';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/** Hands an event on to one target: an icon alone, or a row with a label. */
@Component({
  selector: 'nv-share-button',
  template: `
    @let icon = iconName();
    <button
      type="button"
      [class]="itemLabel() ? 'row' : 'icon ' + fill()"
      [attr.aria-label]="itemLabel() ? null : ('share.target.' + target() | translate)"
      (click)="share()"
    >
      @if (icon.includes('/')) {
        <ion-icon [src]="icon" aria-hidden="true" />
      } @else {
        <ion-icon [name]="icon" aria-hidden="true" />
      }
      @if (itemLabel(); as label) {
        <strong>{{ label }}</strong>
        <nv-forward-arrow />
      }
    </button>
  `,
  styleUrl: './share-button.component.scss',
  imports: [ForwardArrowComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareButtonComponent {
  readonly eventItem = input<EventItem>();
  /** Of an icon alone. */
  readonly fill = input<'clear' | 'outline' | 'solid'>('clear');
  /**
   * With a slash it is taken as the path of an image, otherwise as the name of an ionicon. This
   * component registers no icons, so a name must have been added elsewhere.
   */
  readonly iconName = input.required<string>();
  /**
   * Its presence switches the layout to a row with an arrow, where fill has no effect.
   */
  readonly itemLabel = input<string>();
  readonly target = input<ShareTarget>();
  readonly templateType = input<string>();
  /** Whoever shows several buttons makes the link once for all. */
  readonly link = input<LinkObject>();
  private readonly sharing = inject(SocialSharingService);
  private readonly branchProvider = inject(BranchProvider);

  protected share(): void {
    const event = this.eventItem();
    // A given link wins. Otherwise each click requests one and hands it over without waiting for
    // the answer; with neither a link nor an event it stays undefined.
    void this.sharing.share({
      eventItem: event,
      target: this.target(),
      templateType: this.templateType(),
      branchUniversalObject:
        this.link() ?? (event && this.branchProvider.createBranchUniversalObjectFromEvent(event)),
    });
  }
}
