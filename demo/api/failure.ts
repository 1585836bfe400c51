import { ApiErrorBody } from '../../src/store/model/api-error';

/** A request that the platform understood and turns down. */
export class Failure extends Error {
  constructor(
    readonly status: number,
    readonly body: ApiErrorBody,
  ) {
    super(body.errorStatusLabel);
  }
}
