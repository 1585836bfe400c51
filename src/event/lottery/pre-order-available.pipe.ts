import { Pipe, PipeTransform } from '@angular/core';
import { Performance } from '../../store/model/performance';
import { preOrderAvailable } from '../data/performance-rules';

/** Looks at the clock, too: the same performance may give another answer a moment later. */
@Pipe({ name: 'preOrderAvailable', pure: false })
export class PreOrderAvailablePipe implements PipeTransform {
  transform(performance?: Performance): boolean {
    return preOrderAvailable(performance);
  }
}
