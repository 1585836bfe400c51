import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { LEGAL_TEXT } from '../../../core/ports/legal-text';
import { ErrorContext } from '../../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LegalTextType } from '../../../store/model/legal';
import { withSentence } from '../with-sentence';

/** Under each step: what applies to whoever goes on. */
@Component({
  selector: 'nv-legal-notice',
  template: `
    <small>
      {{ 'auth.agb1' | translate }}
      <button type="button" (click)="onAgb()">{{ 'auth.agb2' | translate }}</button>
      {{ 'auth.agb3-5' | translate }}
      <button type="button" (click)="onDS()">{{ 'auth.ds' | translate }}</button>
      {{ 'auth.agb3' | translate: { legalName } }}
    </small>
  `,
  styleUrl: '../sheet.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LegalNoticeComponent {
  private readonly overlays = inject(Overlays);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly loadLegalText = inject(LEGAL_TEXT);
  protected readonly legalName = inject(SALESCHANNEL_CONFIG)().legalName;

  protected onAgb(): void {
    void this.open('TERMS_AND_CONDITIONS');
  }

  protected onDS(): void {
    void this.open('PRIVACY_POLICY');
  }

  private async open(legalTextType: LegalTextType): Promise<void> {
    try {
      await this.overlays.openSheet({
        component: this.loadLegalText(),
        componentProps: { legalTextType },
      });
    } catch (error) {
      await this.errorProvider.presentErrorAlert(withSentence(error), ErrorContext.LOGIN);
    }
  }
}
