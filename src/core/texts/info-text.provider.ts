import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { InfoContentBlock } from '../../store/model/legal';

/** An edition's own blocks stand under its key. */
type InfoTextFile = Record<string, InfoContentBlock[] | undefined> & {
  contentblocks: InfoContentBlock[];
};

/** The server's files of longer texts: questions and answers, legal texts. */
@Injectable({ providedIn: 'root' })
export class InfoTextProvider {
  readonly url = '/resources/infos';
  private readonly http = inject(HttpClient);
  private readonly translate = inject(TranslateService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  getFile$<Content = InfoTextFile>(file: string): Observable<Content> {
    const { BASE_WWW_URL } = this.saleschannelConfig();
    const language = this.translate.getCurrentLang();
    return this.http.get<Content>(
      `${BASE_WWW_URL}${this.url}/${language}/${encodeURIComponent(file)}`,
      {
        headers: { 'Content-Type': 'application/json' },
      },
    );
  }

  /** The edition adds to the text of a topic, or whole blocks at the end. */
  mergeSalesChannelContentBlocks(file: InfoTextFile): InfoContentBlock[] {
    const blocks = file.contentblocks.map((block) => ({ ...block }));
    for (const extra of file[this.saleschannelConfig().SALESCHANNEL] ?? []) {
      const base = blocks.find(({ topic }) => topic && topic === extra.topic);
      if (base) base.content = (base.content ?? '') + (extra.content ?? '');
      else blocks.push(extra);
    }
    return blocks;
  }
}
