import { createAction, props } from '@ngrx/store';
import { Rating, RatingBody, RatingResponse } from '../model/event';
import { Id } from '../model/key';

export const RatingActions = {
  fetch: createAction('[Rating] Fetch Rating', props<{ eventId: Id }>()),
  fetchSuccess: createAction(
    '[Rating] Fetch Rating Success',
    props<{ ratingResponse: RatingResponse | null; eventId: Id }>(),
  ),
  fetchError: createAction('[Rating] Fetch Rating Error', props<{ eventId: Id }>()),
  addRating: createAction('[Rating] Add Rating', props<{ rating: RatingBody; eventId: Id }>()),
  addRatingSuccess: createAction(
    '[Rating] Add Rating Success',
    props<{ rating: Rating | null; eventId: Id }>(),
  ),
  addRatingError: createAction('[Rating] Add Rating Error'),
  editRating: createAction('[Rating] Edit Rating', props<{ rating: RatingBody }>()),
  editRatingSuccess: createAction(
    '[Rating] Edit Rating Success',
    props<{ rating: Partial<Rating> }>(),
  ),
  editRatingError: createAction('[Rating] Edit Rating Error'),
  removeRating: createAction('[Rating] Remove Rating', props<{ ratingId: Id; eventId: Id }>()),
  removeRatingSuccess: createAction(
    '[Rating] Remove Rating Success',
    props<{ ratingId: Id; eventId: Id }>(),
  ),
  removeRatingError: createAction('[Rating] Remove Rating Error'),
};
