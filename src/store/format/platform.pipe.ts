import { Pipe, PipeTransform } from '@angular/core';
import { platformName } from '../../device/plugins/runtime';

/** The name of the platform, or a path with the name in it: "<platform>/welcome.png". */
@Pipe({ name: 'platform' })
export class PlatformPipe implements PipeTransform {
  transform(path = '<platform>'): string {
    return path.replace('<platform>', platformName() === 'ios' ? 'ios' : 'android');
  }
}
