import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SafeResourcePipe } from './safe-resource.pipe';

// The framework is as strict with an embed as with a frame, which would start to load here.
@Component({
  selector: 'nv-booklet',
  template: `
    <img alt="" [src]="address() | safeResource" />
    <embed [src]="address() | safeResource" />
  `,
  imports: [SafeResourcePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BookletComponent {
  readonly address = input.required<string | undefined>();
}

describe('safeResource', () => {
  const sourcesFor = (address: string | undefined) => {
    const fixture = TestBed.createComponent(BookletComponent);
    fixture.componentRef.setInput('address', address);
    fixture.detectChanges();
    const elements: Element[] = [...fixture.nativeElement.children];
    return elements.map((element) => element.getAttribute('src'));
  };

  it.each([
    'https://pictures.example/faust.jpg',
    'data:image/png;base64,iVBORw0KGgo=',
    `${location.origin}/pictures/faust.jpg`,
    'assets/images/faust.jpg',
  ])('loads %s into a picture and a frame', (address) => {
    expect(sourcesFor(address)).toEqual([address, address]);
  });

  it.each([
    'http://pictures.example/faust.jpg',
    '//pictures.example:80/faust.jpg',
    'javascript:alert(1)',
    ' java\nscript:alert(1)',
    'data:text/html,<script>alert(1)</script>',
    'data:image/svg+xml,<svg onload="alert(1)"/>',
    'file:///etc/hosts',
    'http://',
    undefined,
  ])('loads nothing for %j', (address) => {
    expect(sourcesFor(address)).toEqual(['', '']);
  });
});
