/*
 * Shows a title, a text and a form with a single button, and on submit hands the address it was
 * given back to the parent. It sends nothing to the server itself, so the parent has to act on the
 * output and switch showLoading.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';

/** For somebody with an account, who hasn't given leave yet. */
@Component({
  selector: 'nv-obtain-user-exist',
  template: `
    <h1>{{ 'package.select-people.modal.exist.title' | translate: { appName } }}</h1>
    <p>{{ 'package.select-people.modal.exist.subtitle' | translate }}</p>
    <form (submit)="request($event)">
      <nv-submit-button [loading]="showLoading()">
        {{ 'package.select-people.modal.button.request' | translate }}
      </nv-submit-button>
    </form>
  `,
  styleUrl: '../../session/login/sheet.scss',
  imports: [SubmitButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObtainUserExistComponent {
  readonly email = input.required<string>();
  readonly showLoading = input(false);
  readonly nvRequestPermission = output<string>();
  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;

  protected request(event: Event): void {
    // Without this the browser would submit the form on its own and load the page anew.
    event.preventDefault();
    this.nvRequestPermission.emit(this.email());
  }
}
