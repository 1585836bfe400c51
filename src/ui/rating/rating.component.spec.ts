/*
 * Renders the rating with Ionic and translations in place and reads its icons back as a string, so
 * that an expectation looks like what the visitor sees. The first group covers the rounding to
 * halves, the second the way from a click to a form.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { RatingComponent } from './rating.component';

describe('a rating', () => {
  const create = async (inputs: Record<string, unknown>) => {
    const fixture = TestBed.createComponent(RatingComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    return fixture;
  };
  // An icon with another name, such as star-outline, or with none counts as an empty star.
  const stars = ({ nativeElement }: { nativeElement: Element }) =>
    Array.from(nativeElement.querySelectorAll('ion-icon'))
      .map(({ name }) => ({ star: '★', 'star-half': '½' })[name!] ?? '☆')
      .join('');

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideIonicAngular(), provideTranslateService()],
    });
  });

  it.each([
    [null, '☆☆☆☆☆'],
    [3.2, '★★★☆☆'],
    [3.3, '★★★½☆'],
    [3.8, '★★★★☆'],
    [5, '★★★★★'],
  ])('of %s is %s', async (rate, drawn) => {
    expect(stars(await create({ rate, readonly: true }))).toBe(drawn);
  });

  it('tells the form which star was chosen', async () => {
    const fixture = await create({});
    const chosen: number[] = [];
    // The writeValue below must not reach this callback, or a form would hear its own value again.
    // Only the click on the fourth input, at index 3, does, hence the single 4.
    fixture.componentInstance.registerOnChange((value) => chosen.push(value));
    fixture.componentInstance.writeValue(2);
    fixture.nativeElement.querySelectorAll('input')[3].click();
    await fixture.whenStable();
    expect(chosen).toEqual([4]);
    expect(stars(fixture)).toBe('★★★★☆');
  });
});
