import { Pipe, PipeTransform } from '@angular/core';
import { isLight } from '../../store/format/colour';

/** The one of two text colours that reads better on a background. */
@Pipe({ name: 'contrast' })
export class ContrastPipe implements PipeTransform {
  transform(background: string, dark: string, light: string): string {
    return isLight(background) ? dark : light;
  }
}
