import { Directive, ElementRef, inject } from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';

/** The look of the marks, which the control takes on before any binding reaches it. */
@Directive({ selector: 'ion-radio[nvDocumentRadio]' })
export class DocumentRadioDirective {
  constructor() {
    const { mode } = inject(SALESCHANNEL_CONFIG)().APP_CONFIG;
    const radio = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    radio.setAttribute('mode', mode?.subscriptionDocumentRadioMode ?? 'md');
  }
}
