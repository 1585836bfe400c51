import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { mergeDeep, TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of, retry, throwError, timer } from 'rxjs';
import { NEXT_TRY } from '../server/next-try';

/** For a file that only rewords some of the texts: something on the device may be in its way. */
const FEW_TRIES = 5;

/** Lays the dictionaries of a language over each other: a later one replaces texts, key by key. */
export class TranslationLoader implements TranslateLoader {
  constructor(
    private readonly http: HttpClient,
    private readonly dictionaries: Record<string, string[]>,
  ) {}

  getTranslation(language: string): Observable<TranslationObject> {
    return forkJoin(
      this.dictionaries[language].map((file, index) =>
        this.load(file, index ? FEW_TRIES : Infinity),
      ),
    ).pipe(map((dictionaries) => dictionaries.reduce(mergeDeep)));
  }

  /** Without one file, the texts of the others still show. That there is none, a 404 says. */
  private load(file: string, count: number): Observable<TranslationObject> {
    return this.http.get<TranslationObject>(`./assets/i18n/${file}`).pipe(
      retry({
        count,
        delay: (error: HttpErrorResponse) =>
          error.status && error.status < 500 ? throwError(() => error) : timer(NEXT_TRY),
      }),
      catchError(() => of({})),
    );
  }
}
