import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { FileDirectory, FILES_PLUGIN, SavedFile } from '../../device/plugins/files.plugin';
import { platformName } from '../../device/plugins/runtime';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

const DOWNLOAD_TIMEOUT = 30_000;
/** Their own: on some devices the visitor keeps other files beside it. */
const FOLDER = 'tickets';

/** Brings files of the visitor to the device, and hands them to the app that shows them. */
@Injectable({ providedIn: 'root' })
export class FileProvider {
  private readonly files = inject(FILES_PLUGIN);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  async download(address: string, name: string): Promise<SavedFile> {
    const fileName = toFileName(name);
    const response = await fetch(address, {
      headers: this.headersFor(address),
      signal: AbortSignal.timeout(DOWNLOAD_TIMEOUT),
    });
    if (!response.ok) throw new Error(`${fileName}: ${response.status}`);
    return this.files.save(this.createTargetPath(), fileName, await response.blob(), FOLDER);
  }

  downloadMulti(files: readonly { url: string; name: string }[]): Promise<SavedFile[]> {
    return Promise.all(files.map(({ url, name }) => this.download(url, name)));
  }

  open(file: SavedFile, contentType: string): Promise<void> {
    return this.files.open(file, contentType);
  }

  /** Who leaves takes their tickets along. */
  removeAll(): Promise<void> {
    return this.files.removeFolder(this.createTargetPath(), FOLDER);
  }

  createTargetPath(): FileDirectory {
    return platformName() === 'ios' ? 'DOCUMENTS' : 'EXTERNAL_CACHE';
  }

  /** The server names the addresses, and some lie elsewhere: the session is for the server alone. */
  private headersFor(address: string): Record<string, string> {
    const { BASE_API_URL, BASE_WWW_URL } = this.saleschannelConfig();
    const isForServer = [BASE_API_URL, BASE_WWW_URL].some((base) => address.startsWith(`${base}/`));
    return isForServer ? readNow(this.store, CookiesSelectors.selectAuthenticationHeaders) : {};
  }
}

/** The server chooses the name, but not the folder. */
function toFileName(name: string): string {
  const fileName = name.split(/[\\/]/).at(-1)?.trim() ?? '';
  if (/^\.*$/.test(fileName)) throw new Error('A file needs a name.');
  return fileName;
}
