/*
 * Wraps the browser's file input: each choice is copied into an array, its names are shown joined
 * by commas, and the array is emitted to the parent.
 */
import { ChangeDetectionStrategy, Component, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Chooses files. Another choice takes the place of the last. */
@Component({
  selector: 'nv-file-input',
  template: `
    <label>
      <span class="button">{{ 'file-input.choose-files' | translate }}</span>
      <input #input type="file" multiple (change)="choose(input)" />
      {{ names() || ('file-input.no-file' | translate) }}
    </label>
  `,
  styleUrl: './file-input.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileInputComponent {
  readonly fileChangeEvent = output<File[]>();
  protected readonly names = signal('');

  protected choose({ files }: HTMLInputElement): void {
    // A missing list counts as no files. The parent then gets an empty array, and the empty string
    // of names brings back the no-file label.
    const chosen = [...(files ?? [])];
    this.names.set(chosen.map(({ name }) => name).join(', '));
    this.fileChangeEvent.emit(chosen);
  }
}
