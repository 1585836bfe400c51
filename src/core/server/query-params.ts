import { HttpParams, HttpUrlEncodingCodec } from '@angular/common/http';

/** The server reads a plain "+" as a blank, and e-mail addresses may hold one. */
export class QueryParamEncoder extends HttpUrlEncodingCodec {
  override encodeKey(key: string): string {
    return super.encodeKey(key).replaceAll('+', '%2B');
  }

  override encodeValue(value: string): string {
    return super.encodeValue(value).replaceAll('+', '%2B');
  }
}

const isGiven = (value: unknown): boolean =>
  value !== undefined && value !== null && value !== '' && !Number.isNaN(value);

/** A list becomes one parameter for each element; what is not given becomes none. */
export const toHttpParams = (values: object): HttpParams =>
  new HttpParams({
    encoder: new QueryParamEncoder(),
    fromObject: Object.fromEntries(Object.entries(values).filter(([, value]) => isGiven(value))),
  });
