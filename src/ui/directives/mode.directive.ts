import { Directive, ElementRef, HostAttributeToken, inject } from '@angular/core';
import { AppConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';

/**
 * Gives a card, a box or an option the platform's look that the edition has chosen for its kind:
 * `nvMode="cardMode"`. The kit reads it as the control enters the page; a binding comes too late.
 */
@Directive({ selector: '[nvMode]' })
export class ModeDirective {
  constructor() {
    const kind = inject(new HostAttributeToken('nvMode')) as keyof NonNullable<AppConfig['mode']>;
    const mode = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.mode?.[kind];
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    if (mode) host.setAttribute('mode', mode);
  }
}
