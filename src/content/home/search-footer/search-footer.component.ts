import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { search } from 'ionicons/icons';

/** Offers the search to whoever has read to the end. */
@Component({
  selector: 'nv-search-footer',
  template: `
    <h2>{{ 'search.footer.label' | translate }}</h2>
    <ion-button expand="block" fill="outline" (click)="openSearch()">
      {{ 'search.footer.button' | translate }}
      <ion-icon slot="end" name="search" aria-hidden="true" />
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      margin: var(--nv-space-4);
      padding: var(--nv-space-4);
      border-radius: var(--nv-radius);
      background: var(--nv-sunken);
    }

    h2 {
      margin: 0 0 var(--nv-space-3);
    }
  `,
  imports: [IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchFooterComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  constructor() {
    addIcons({ search });
  }

  protected openSearch(): void {
    void this.router.navigate(['search'], { relativeTo: this.route });
  }
}
