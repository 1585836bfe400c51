/*
 * Shows a button whose click takes exactly one of three ways: it tells the page, dismisses the
 * surrounding modal or hands over to the router service. The inputs decide which, and are read at
 * the moment of the click. The icon follows the Ionic mode unless one is named.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import type { AnimationBuilder } from '@ionic/angular';
import { Config } from '@ionic/angular/config';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackSharp, chevronBack, closeOutline } from 'ionicons/icons';
import { RouterService } from '../../core/navigation/router.service';

/** The one way back: out of a modal, to the page before, or to an address when there is none. */
@Component({
  selector: 'nv-back-button',
  templateUrl: './back-button.component.html',
  styleUrl: './back-button.component.scss',
  imports: [IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackButtonComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly iconSlot = input<string>();
  readonly iconName = input<string>();
  readonly color = input('dark');
  readonly fill = input<'clear' | 'outline' | 'solid' | 'default'>('clear');
  /**
   * Only leaving the input out gives app/home; a null that is passed in reaches the router service
   * as null.
   */
  readonly defaultHref = input<string | null | undefined>('app/home');
  readonly routerAnimation = input<AnimationBuilder>();
  readonly isModal = input(false, { transform: booleanAttribute });
  /** The page goes back by itself, on `nvClick`. */
  readonly customBack = input(false, { transform: booleanAttribute });
  readonly nvClick = output();
  private readonly routerService = inject(RouterService);
  /**
   * Without an outlet above the button this is null instead of an error, and goBack is given that
   * null.
   */
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once, when the component is created; the names are those registered in the constructor.
   */
  private readonly platformIcon =
    inject(Config).get('mode') === 'ios' ? 'chevron-back' : 'arrow-back-sharp';
  /**
   * An empty name falls back to the platform's icon too, which ?? would not do.
   */
  protected readonly icon = computed(() => this.iconName() || this.platformIcon);

  constructor() {
    // Registers the icons under their names with hyphens, arrowBackSharp as arrow-back-sharp, so
    // that ion-icon finds them without a request.
    addIcons({ arrowBackSharp, chevronBack, closeOutline });
  }

  /**
   * The order of the checks is the order of precedence: customBack wins over isModal, and the
   * router is the last resort. With isModal set but no ion-modal around the button, nothing
   * happens.
   */
  onGoBack(): void {
    if (this.customBack()) this.nvClick.emit();
    // Its own modal: a second tap must not close the one below.
    else if (this.isModal()) void this.host.closest('ion-modal')?.dismiss();
    else {
      void this.routerService.goBack(this.routerOutlet, this.defaultHref(), this.routerAnimation());
    }
  }
}
