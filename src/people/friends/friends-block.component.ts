import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { FriendsListComponent } from './list/friends-list.component';

/** The visitor's friends among other contents of a tab. */
@Component({
  selector: 'nv-friends-block',
  template: `
    <h2>{{ 'community.your' | translate }}</h2>
    <p>{{ 'community.explainer' | translate }}</p>
    <nv-friends-list [fetchWishlist]="false" (nvSelectFriend)="openProfile($event)" />
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 20px;
    }

    h2,
    p {
      padding: 0 var(--nv-space-4);
    }

    p {
      color: var(--nv-ink-soft);
      font: var(--nv-type-small);
    }
  `,
  imports: [FriendsListComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendsBlockComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  protected openProfile(id: number): void {
    void this.router.navigate(['friend', id], { relativeTo: this.route });
  }
}
