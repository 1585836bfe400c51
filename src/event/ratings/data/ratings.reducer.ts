import { createReducer, on } from '@ngrx/store';
import { RatingActions } from '../../../store/actions/rating.actions';
import { Rating } from '../../../store/model/event';
import { isSameId, toKey } from '../../../store/model/key';
import { initialRatingsState } from '../../../store/state/event.state';

export const ratingsReducer = createReducer(
  initialRatingsState,
  on(RatingActions.fetch, (state) => ({ ...state, fetching: true })),
  on(RatingActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(RatingActions.fetchSuccess, (state, { eventId, ratingResponse }) => {
    const { ratings, addingAllowed } = ratingResponse ?? {};
    const answered = {
      ...state,
      fetching: false,
      addingAllowed: state.addingAllowed.set(toKey(eventId), !!addingAllowed),
    };
    if (!ratings) return answered;
    const known = new Set(state.ratings.map(({ id }) => id));
    return {
      ...answered,
      ratings: newestFirst([...state.ratings, ...ratings.filter(({ id }) => !known.has(id))]),
      ratingPerEvent: state.ratingPerEvent.set(
        toKey(eventId),
        ratings.map(({ id }) => id),
      ),
    };
  }),
  on(RatingActions.addRatingSuccess, (state, { eventId, rating }) =>
    rating
      ? {
          ...state,
          ratings: newestFirst([...state.ratings, rating]),
          ratingPerEvent: state.ratingPerEvent.update(toKey(eventId), [], (ids) => [
            ...ids,
            rating.id,
          ]),
        }
      : state,
  ),
  on(RatingActions.editRatingSuccess, (state, { rating }) => ({
    ...state,
    ratings: state.ratings.map((stored) =>
      stored.id === rating.id ? { ...stored, ...rating } : stored,
    ),
  })),
  on(RatingActions.removeRatingSuccess, (state, { ratingId }) => ({
    ...state,
    ratings: state.ratings.filter(({ id }) => !isSameId(id, ratingId)),
    ratingPerEvent: state.ratingPerEvent.map((ids) => ids.filter((id) => !isSameId(id, ratingId))),
  })),
);

/** Those without a date come last. */
const newestFirst = (ratings: Rating[]): Rating[] => ratings.sort((a, b) => timeOf(b) - timeOf(a));

const timeOf = ({ ratingDate }: Rating): number => Date.parse(ratingDate) || 0;
