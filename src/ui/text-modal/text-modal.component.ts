import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { DynamicHeaderDirective } from '../directives/dynamic-header.directive';
import { TitleComponent } from '../title/title.component';

/** A long text to read: a description, a synopsis, the programme of a concert. */
@Component({
  selector: 'nv-text-modal',
  templateUrl: './text-modal.component.html',
  styleUrl: './text-modal.component.scss',
  imports: [
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonItem,
    IonLabel,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextModalComponent {
  /** A text, or the key of one. */
  readonly heading = input<string>();
  readonly text = input<string>();
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  constructor() {
    addIcons({ close });
  }

  dismiss(): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss();
  }
}
