/*
 * Offers identity documents as radio buttons and reports the one picked. The radios carry ids,
 * while the outside deals in whole documents, so a pick is translated back before it is emitted.
 * The choice is not stored here: the parent has to pass it in again as selected for the mark to
 * follow.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { IDDocumentType } from '../../../store/model/subscription';
import { ModeDirective } from '../../../ui/directives/mode.directive';

/** The documents that a house accepts, one to be chosen. */
@Component({
  selector: 'nv-document-choice',
  template: `
    <ion-radio-group
      mode="md"
      [attr.aria-label]="'subscription.signup.documents' | translate"
      [value]="selected()?.id"
      (ionChange)="choose($event.detail.value)"
    >
      @for (type of types(); track type.id) {
        <ion-radio
          nvMode="subscriptionDocumentRadioMode"
          labelPlacement="end"
          justify="start"
          [class.chosen]="type.id === selected()?.id"
          [value]="type.id"
        >
          <span class="label">
            {{ type.name | translate }}
            @if (type.icon) {
              <img alt="" [src]="type.icon" />
            }
          </span>
        </ion-radio>
      }
    </ion-radio-group>
  `,
  styleUrl: './document-choice.component.scss',
  imports: [IonRadio, IonRadioGroup, ModeDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentChoiceComponent {
  readonly types = input.required<readonly IDDocumentType[]>();
  /**
   * May be left out; no radio then gets the chosen class, and the group starts without a value.
   */
  readonly selected = input<IDDocumentType>();
  readonly nvChange = output<IDDocumentType>();

  /**
   * Looks the id up in the current list. An id that is not in it, such as an undefined value from
   * a cleared group, emits nothing, so listeners receive a document from the list each time.
   */
  protected choose(typeId: number): void {
    const type = this.types().find(({ id }) => id === typeId);
    if (type) this.nvChange.emit(type);
  }
}
