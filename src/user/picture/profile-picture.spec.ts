import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject } from '@ngrx/store';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { PHOTO_PICKER_PLUGIN } from '../../device/plugins/photo-picker.plugin';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { PictureChoice } from './profile-picture-popover.component';
import { ProfilePicture } from './profile-picture';

const ANNA = { id: 7 };
const WITH_PICTURE = { ...ANNA, profilePicture: { src: '/anna.png' } };

describe('a tap on the profile picture', () => {
  // The columns are the title, the user, the choice in the popover, the picked photo, the expected
  // number of sheets and whether a removal is dispatched. Where nothing is chosen, a photo would
  // be ready, so zero sheets shows that the picker's result was not used.
  it.each<[string, object, PictureChoice | undefined, string | undefined, number, boolean]>([
    ['leads straight to the photos when there is none yet', ANNA, undefined, 'blob:1', 1, false],
    ['offers another one', WITH_PICTURE, { edit: true }, 'blob:1', 1, false],
    ['changes nothing without a photo', WITH_PICTURE, { edit: true }, undefined, 0, false],
    ['changes nothing without a choice', WITH_PICTURE, undefined, 'blob:1', 0, false],
    ['removes it', WITH_PICTURE, { remove: true }, 'blob:1', 0, true],
  ])('%s', async (_, user, choice, photo, sheets, isRemoved) => {
    // Resolves like a closed popover; undefined as data stands for closing it without a choice.
    const openPopover = vi.fn().mockResolvedValue({ data: choice });
    const openSheet = vi.fn().mockResolvedValue({});
    TestBed.configureTestingModule({
      providers: [
        startStore(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
        { provide: ROLLBAR, useValue: { debug: vi.fn() } },
        { provide: LoadingProvider, useValue: { present: vi.fn(), dismiss: vi.fn() } },
        { provide: Overlays, useValue: { openPopover, openSheet } },
        { provide: PHOTO_PICKER_PLUGIN, useValue: { pick: () => Promise.resolve(photo) } },
      ],
    });
    const actions: Action[] = [];
    // The subject reports actions that have passed the reducers. It is subscribed to before the
    // tap, so a removal cannot be missed.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const picture = TestBed.inject(ProfilePicture);
    const tap = () => picture.edit(new Event('click'), { ...ANNA, ...user });
    // A second tap while the first asks opens nothing.
    await Promise.all(user === ANNA ? [tap()] : [tap(), tap()]);
    // Without a picture there is nothing to remove, so no question is asked. With one, two taps
    // must still make a single popover.
    expect(openPopover).toHaveBeenCalledTimes(user === ANNA ? 0 : 1);
    expect(openSheet).toHaveBeenCalledTimes(sheets);
    // Editing leaves the list empty as well: the upload is dispatched by the cropping modal, which
    // does not run here because openSheet is replaced.
    expect(actions).toEqual(isRemoved ? [ProfileActions.deleteProfilePicture()] : []);
  });
});
