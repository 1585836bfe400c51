import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { BrowserContext, CDPSession, Page, Request } from '@playwright/test';

export type PhoneKind = 'android' | 'ios';
type Values = Record<string, unknown>;
type Answer = (options: Values) => unknown;

interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Values;
}

/** Where a phone finds the files of the app, and the ticketing server that its page names. */
export const PHONE_ORIGIN = 'https://localhost';
const SERVER = 'https://tickets.test';

const APP = process.env['APP_FOLDER'] ?? 'dist/app/browser';
const BRIDGE = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js';
const EACH_PLUGIN = [
  { name: 'addListener' },
  { name: 'removeListener' },
  ...['removeAllListeners', 'checkPermissions', 'requestPermissions'].map((name) => ({
    name,
    rtype: 'promise',
  })),
];

/** What lies above the whole app, until the app or the visitor closes it. */
const COVERS = ['InAppBrowser.openInWebView', 'Browser.open'];
const UNCOVERS = ['InAppBrowser.close', 'Browser.close', 'InAppBrowser.browserClosed'];
const PAGE_SHEET = 0;

/** What the shell is built from, and how its plugins name themselves and their methods there. */
const SHELLS = {
  android: {
    packages: 'android/capacitor.settings.gradle',
    own: 'android/app/src/main/java',
    name: /@CapacitorPlugin\(\s*name = "(\w+)"/,
    method:
      /@PluginMethod(?:\((?:[^)]*RETURN_(?<type>\w+))?\))?\s+(?:public void|fun) (?<name>\w+)/g,
  },
  ios: {
    packages: 'ios/App/CapApp-SPM/Package.swift',
    own: 'ios/App/App',
    name: /(?:jsName = |CAP_PLUGIN\(\w+, )"(\w+)"/,
    method:
      /(?:\(name: "|CAP_PLUGIN_METHOD\()(?<name>\w+)"?, (?:returnType: )?CAPPluginReturn(?<type>\w+)/g,
  },
};

/** As the shell tells the page: a call of anything else fails. */
function listPlugins(kind: PhoneKind) {
  const { packages, own, name, method } = SHELLS[kind];
  const folders = readFileSync(packages, 'utf8').match(/node_modules\/(@[\w-]+\/)?[\w-]+/g) ?? [];
  return [own, ...new Set(folders.map((folder) => join(folder, kind)))]
    .flatMap(listSources)
    .map((file) => readFileSync(file, 'utf8'))
    .filter((source) => name.test(source))
    .map((source) => ({
      name: name.exec(source)![1],
      methods: [
        ...EACH_PLUGIN,
        ...[...source.matchAll(method)].map(({ groups }) => ({
          name: groups!['name'],
          rtype: (groups!['type'] ?? 'promise').toLowerCase().replace('none', ''),
        })),
      ],
    }));
}

function listSources(folder: string): string[] {
  try {
    return readdirSync(folder, { recursive: true })
      .map((file) => join(folder, String(file)))
      .filter((file) => /\.(java|kt|swift|m)$/.test(file));
  } catch {
    return [];
  }
}

/** The files of the app; its page for the address of a screen. The build for phones names the server. */
function readApp(request: Request) {
  const { pathname } = new URL(request.url());
  const file = join(APP, pathname);
  if (extname(pathname)) return existsSync(file) ? { path: file } : { status: 404 };
  const page = readFileSync(join(APP, 'index.html'), 'utf8');
  const meta = `<meta name="server" content="${SERVER}" />`;
  return { contentType: 'text/html', body: page.replace('<head>', `<head>${meta}`) };
}

/** Newer than the oldest iPhone that the app starts on. */
function forgetNewFunctions(): void {
  const forget = (owner: object, ...names: string[]) =>
    names.forEach((name) => Reflect.deleteProperty(owner, name));
  forget(Element.prototype, 'checkVisibility', 'togglePopover', 'showPopover', 'moveBefore');
  forget(URL, 'canParse', 'parse');
  forget(Promise, 'withResolvers', 'try');
  forget(Object, 'groupBy');
  forget(Map, 'groupBy');
  forget(AbortSignal, 'any');
  forget(Set.prototype, 'union', 'intersection', 'difference', 'isSubsetOf');
  forget(window, 'requestIdleCallback', 'scheduler', 'navigation', 'CloseWatcher');
  forget(document, 'startViewTransition');
}

/** Puts the bridge into the page as the native shell does, before any script of the app. */
function connect({ kind, headers }: { kind: PhoneKind; headers: unknown }): void {
  const shell = window as unknown as Values & { callNative(call: Call): void };
  const postMessage = (call: Call | string) =>
    shell.callNative(typeof call === 'string' ? (JSON.parse(call) as Call) : call);
  if (kind === 'android') shell['androidBridge'] = { postMessage };
  else shell['webkit'] = { messageHandlers: { bridge: { postMessage } } };
  shell['Capacitor'] = { PluginHeaders: headers, Plugins: {} };
  shell['WEBVIEW_SERVER_URL'] = location.origin;
  // Android draws nothing for a covered app: whoever asks for a frame waits.
  const draw = window.requestAnimationFrame.bind(window);
  const waiting: FrameRequestCallback[] = [];
  window.requestAnimationFrame = (callback) =>
    shell['isCovered'] ? -waiting.push(callback) : draw(callback);
  shell['cover'] = (isCovered: boolean) => {
    shell['isCovered'] = isCovered;
    if (!isCovered) waiting.splice(0).forEach(draw);
  };
}

/** The vendor's sheet has nothing to charge without it. */
const wantSecret: Answer = ({ paymentIntentClientSecret: secret }) => {
  if (!secret) throw new Error('Invalid Params. This method require paymentIntentClientSecret.');
};

/**
 * The shell around the app: its own bridge, with answers like those of the plugins, which know no
 * page and no visitor. Whatever isn't answered here succeeds and says nothing.
 */
export class Phone {
  /** "Plugin.method" of each call, in order. */
  readonly calls: string[] = [];
  private readonly listeners = new Map<string, string[]>();
  private readonly kept = new Map<string, Values[]>();
  private sleep?: CDPSession;
  private readonly answers: Record<string, Answer> = {
    'Network.getStatus': () => ({ connected: true, connectionType: 'wifi' }),
    'Device.getId': () => ({ identifier: 'phone' }),
    'Device.getInfo': () => ({ platform: this.kind, model: 'phone', osVersion: '16' }),
    // Otherwise the app asks for it after half a minute, over whatever a slow test is doing.
    'PushNotifications.checkPermissions': () => ({ receive: 'granted' }),
    'BarcodeScanner.checkPermissions': () => ({ camera: 'granted' }),
    'Stripe.createApplePay': wantSecret,
    'Stripe.createGooglePay': wantSecret,
  };

  constructor(
    private readonly page: Page,
    readonly kind: PhoneKind,
  ) {}

  answer(method: string, answer: Answer): void {
    this.answers[method] = answer;
  }

  /** What the plugin keeps until somebody listens comes before the first screen, too. */
  async tell(event: string, data: Values = {}, isKept = false): Promise<void> {
    if (UNCOVERS.includes(event)) await this.uncover();
    const listeners = this.listeners.get(event) ?? [];
    if (!listeners.length && isKept) this.kept.set(event, [...(this.kept.get(event) ?? []), data]);
    for (const callbackId of listeners) await this.reply(callbackId, { success: true, data });
  }

  /** The button below the screen, which only Android has. */
  async goBack(): Promise<void> {
    await this.page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  }

  async start(context: BrowserContext, baseURL: string): Promise<void> {
    await context.exposeBinding('callNative', (_, call: Call) => this.take(call));
    if (this.kind === 'ios') await context.addInitScript(forgetNewFunctions);
    await context.addInitScript(connect, { kind: this.kind, headers: listPlugins(this.kind) });
    await context.addInitScript({ path: BRIDGE });
    await context.route(`${PHONE_ORIGIN}/**`, (route) => route.fulfill(readApp(route.request())));
    await context.route(`${SERVER}/**`, async (route) => {
      const cookies = await context.cookies(baseURL);
      const cookie = cookies.map(({ name, value }) => `${name}=${value}`).join('; ');
      const proxy = { host: new URL(SERVER).host, 'x-forwarded-proto': 'https' };
      const headers = { ...route.request().headers(), ...proxy, cookie };
      const url = route.request().url().replace(SERVER, baseURL);
      await route.fulfill({ response: await route.fetch({ url, headers }) });
    });
  }

  private async take({ callbackId, pluginId, methodName, options }: Call): Promise<void> {
    const event = `${pluginId}.${options['eventName']}`;
    if (methodName === 'addListener') return this.listen(callbackId, event);
    if (methodName === 'removeListener') return this.forget((one) => one === event, options);
    if (methodName === 'removeAllListeners') this.forget((one) => one.startsWith(`${pluginId}.`));
    const method = `${pluginId}.${methodName}`;
    this.calls.push(method);
    try {
      const data = (await this.answers[method]?.(options)) ?? {};
      await this.reply(callbackId, { success: true, data });
      if (COVERS.includes(method)) await this.cover(options);
      if (UNCOVERS.includes(method)) await this.uncover();
    } catch (error) {
      const { message } = error as Error;
      await this.reply(callbackId, { success: false, error: { message } });
    }
  }

  /** An app sleeps on an iPhone, unless a part of it can still be seen, and draws nothing on Android. */
  private async cover({ options }: Values): Promise<void> {
    if (this.kind === 'android') {
      await this.page.evaluate('cover(true)');
      return this.tell('App.appStateChange', { isActive: false });
    }
    const { iOS } = (options ?? {}) as { iOS?: { viewStyle: number } };
    if (!iOS || iOS.viewStyle === PAGE_SHEET) return;
    this.sleep = await this.page.context().newCDPSession(this.page);
    await this.sleep.send('Debugger.enable');
    await this.sleep.send('Debugger.pause');
  }

  private async uncover(): Promise<void> {
    await this.sleep?.detach();
    this.sleep = undefined;
    if (this.kind === 'ios') return;
    await this.page.evaluate('cover(false)');
    await this.tell('App.appStateChange', { isActive: true });
  }

  private forget(isMeant: (event: string) => boolean, { callbackId }: Values = {}): void {
    for (const [event, listeners] of this.listeners)
      if (isMeant(event))
        this.listeners.set(event, callbackId ? listeners.filter((id) => id !== callbackId) : []);
  }

  private async listen(callbackId: string, event: string): Promise<void> {
    this.listeners.set(event, [...(this.listeners.get(event) ?? []), callbackId]);
    const kept = this.kept.get(event) ?? [];
    this.kept.delete(event);
    for (const data of kept) await this.tell(event, data);
  }

  private async reply(callbackId: string, result: Values): Promise<void> {
    await this.page.evaluate(
      (answer) =>
        (
          window as unknown as { Capacitor: { fromNative(result: object): void } }
        ).Capacitor.fromNative(answer),
      { callbackId, ...result },
    );
  }
}
