/*
 * Renders the card of a person and checks its visible lines, in order, as a flat list of strings.
 * Every test goes through one helper, which sets up the providers, logs a viewer in, creates the
 * component and only then sets its inputs. The cases cover a person without a membership, an owner
 * in several membership states, and rejected assignments whose reason is told or kept back.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../store/actions/auth.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ApprovalStatus } from '../../store/model/package.enums';
import { AssignedUser } from '../../store/model/reservation';
import { TicketAssignmentRejectReason } from '../../store/model/seat.enums';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { startStore } from '../../testing/start-store';
import texts from '../texts/en.json';
import { AssignedUserComponent } from './assigned-user.component';

const JONAS = { id: 8, email: 'jonas@demo.test', firstname: 'Jonas', lastname: 'Winter' };

describe('the card of a person', () => {
  // The viewer is split off because it is a login and not an input; all remaining names are set as
  // inputs. The default viewer is not Jonas, so a test sees the card as somebody else unless it
  // says otherwise.
  const show = async (
    person: Partial<AssignedUser>,
    { viewer = 'mira@demo.test', ...inputs }: Record<string, unknown> = {},
  ) => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ AppName: 'Lumetra' }) },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    // Must come before the component is created: the card reads the viewer once, during
    // construction, and does not follow a later login.
    TestBed.inject(Store).dispatch(
      AuthActions.persistLogin({ user: { id: 1, email: viewer } as User }),
    );
    const fixture = TestBed.createComponent(AssignedUserComponent);
    fixture.componentRef.setInput('assignedUser', { userEmail: JONAS.email, ...person });
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const elements: Element[] = Array.from(fixture.nativeElement.querySelectorAll('p, ion-button'));
    // A button with an icon alone has no text and counts by its icon's name, such as 'sync';
    // elements with neither drop out.
    return elements
      .map((element) => element.textContent?.trim() || element.querySelector('ion-icon')?.name)
      .filter(Boolean);
  };

  // The viewer is not the owner here, so signUpOthers alone decides: without it the membership is
  // missing and can be refreshed, with it there is a button to sign up, where a ctaLabel beats the
  // translated text.
  it.each<[string, Partial<Subscription>, string[]]>([
    ['nobody else may sign up', {}, ['Your friend is missing the Club subscription.', 'sync']],
    ['others may sign up', { signUpOthers: true }, ['Register for Club']],
    ['the house has its own words', { signUpOthers: true, ctaLabel: 'Join!' }, ['Join!']],
  ])('without a membership, when %s', async (_, more, lines) => {
    const subscriptions = [{ id: 1, label: 'Club', ...more }];
    expect(await show({ subscriptions }, { checksAssignedUser: false })).toEqual(lines);
  });

  // FAILED gives no state line and the reason NONE no reason line, which leaves the label and the
  // button. PAUSED is no known state, so that row has neither a state nor a button.
  it.each([
    ['ACTIVE', 'NONE', ['Club', 'active']],
    [
      'INACTIVE',
      'TOOOLD',
      ['Club', 'inactive', texts['subscription.failReason.TOOOLD'], 'Register again'],
    ],
    ['PENDING', undefined, ['Club', 'sync', texts['user.discounts.state.PENDING']]],
    [
      'PENDING_MANUAL',
      undefined,
      ['Club', 'sync', texts['user.discounts.state.PENDING_MANUAL'], 'Or take a new picture'],
    ],
    ['FAILED', 'NONE', ['Club', 'Register again']],
    ['CANCELED', undefined, ['Club', texts['user.discounts.state.CANCELED']]],
    // Of a newer server.
    ['PAUSED', 'TOOLATE', ['Club', texts['subscription.failReason.UNKNOWN']]],
  ])('with the membership %s, for its owner', async (state, failReason, lines) => {
    const subscriptionMembership = { subscriptionState: state, failReason };
    const subscriptions = [{ id: 1, label: 'Club', subscriptionMembership }] as Subscription[];
    // The viewer's address equals the card's userEmail, which allows signing up again without
    // signUpOthers.
    const inputs = { checksAssignedUser: false, viewer: JONAS.email };
    expect(await show({ subscriptions, user: JONAS }, inputs)).toEqual(lines);
  });

  it('names the person, and what is still missing', async () => {
    const status = ApprovalStatus.REJECTED;
    const rejectReason = TicketAssignmentRejectReason.SUBSCRIPTIONSPECIALVALIDITY;
    const pending = { user: JONAS, hasPermission: false, status, rejectReason };
    expect(await show(pending, { package: { minSubscriptionValidity: '2031-06-14' } })).toEqual([
      'Jonas Winter',
      'jonas@demo.test',
      'close',
      'Still waiting on approval.',
      'sync',
      'Please note, that the subscription has to be valid until June 14, 2031.',
    ]);
  });

  it('is silent about a reason that helps nobody', async () => {
    // UNKNOWN is not among the two reasons that the card explains, and without a user there is no
    // name either, so only the address is left.
    const rejected = {
      status: ApprovalStatus.REJECTED,
      rejectReason: TicketAssignmentRejectReason.UNKNOWN,
    };
    expect(await show(rejected, { showDeleteUser: false })).toEqual(['jonas@demo.test']);
  });
});
