// Doubles of the Expo modules. Only modules and functions that this system's Kotlin or Swift declares exist.
import type { NativeApi } from "../driver/nativeApi";
import { CalendarNext } from "./calendar";
import { leaveApp, presentMs } from "./eventLoop";
import { answers, ask, isIos, later, settings } from "./host";
import { holdsPermission, requestPermission } from "./permissions";
import { EventEmitter, type Method, NativeModule, released, SharedObject, SharedRef } from "./sharedObjects";

type Members = Record<string, unknown>;

/**
 * btoa takes characters up to code 255 only, so each byte becomes one character. toBytes goes the
 * same way back.
 */
const toBase64 = (bytes: Uint8Array) => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(""));
const toBytes = (base64: string) => Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));

async function permission(label: string, method: string) {
  // Getting and requesting must name the same permission: getCameraPermissionsAsync and
  // requestCameraPermissionsAsync both become CameraPermissionsAsync under the module's label.
  const name = `${label}.${method.replace(/^(get|request)/, "")}`;
  const granted = method.startsWith("request") ? await requestPermission(name) : holdsPermission(name);
  return later("echo", {
    status: granted ? "granted" : "denied",
    granted,
    canAskAgain: !settings.refuses,
    expires: "never",
    ios: { status: granted ? 2 : 1 },
  });
}

const INT_END = 2 ** 63;

/** Swift's `Int(…)` throws nothing for a number that it can't hold: it ends the app. */
function checkInts(call: string, name: string, value: unknown, wholeNumbers: string[]) {
  // Written as a negation so that NaN, for which every comparison is false, is caught like
  // Infinity and 2 ** 63.
  if (typeof value === "number" && wholeNumbers.includes(name) && !(Math.abs(value) < INT_END))
    ask("report", "fatal", `${call}: no Int can hold ${value} (${name})`);
  if (typeof value !== "object" || value === null || ArrayBuffer.isView(value)) return;
  // Items of an array keep its name, and the parts of an object go by their keys. For resize
  // called with [{ width: 1e19 }], the list goes by resize and the number by width, so the app
  // ends if width is among the whole numbers. A bare number argument goes by the function's name.
  for (const [key, part] of Object.entries(value))
    checkInts(call, Array.isArray(value) ? name : key, part, wholeNumbers);
}

/**
 * Walks up the prototypes by descriptor, because reading target[name] would run a getter, and on a
 * bare prototype that getter has no object to work on. A getter counts as no method.
 */
function methodOf(target: object | null, name: string): Method | undefined {
  const own = target && Object.getOwnPropertyDescriptor(target, name);
  return own || !target ? own?.value : methodOf(Object.getPrototypeOf(target), name);
}

/** Gives `target` the functions that the native code declares, around its own where it has some. */
function declare<Target extends object>(
  target: Target,
  label: string,
  { functions, wholeNumbers }: Pick<NativeApi, "functions" | "wholeNumbers">,
) {
  for (const [name, isAsync] of Object.entries(functions)) {
    const given = methodOf(target, name);
    // The name belongs to a getter, for example, which a function must not cover.
    if (!given && name in target) continue;
    // Set on target itself, so a method inherited from Entry is wrapped for this class alone.
    // given was taken before, or the wrapper would call itself.
    Object.defineProperty(target, name, {
      writable: true,
      configurable: true,
      enumerable: true,
      value(this: object, ...args: unknown[]) {
        const call = `${label}.${name}`;
        const checkReleased = () => {
          if (released.has(this))
            throw new Error(`${call}: cannot use a shared object that was already released`);
        };
        checkReleased();
        if (isIos) checkInts(call, name, args, wholeNumbers);
        // Android looks the object up on another thread, by when it can be gone.
        if (given && isAsync && !isIos && this instanceof SharedObject)
          return Promise.resolve().then(() => {
            // The second check sees a release that came after the call but before this later step,
            // and the promise then fails.
            checkReleased();
            return given.apply(this, args as never[]);
          });
        if (given) return given.apply(this, args as never[]);
        if (/Permissions(Async)?$/.test(name)) return permission(label, name);
        // Nothing here stands in for this function: the driver is told the call and its arguments,
        // and the app gets undefined, or a promise of it.
        return isAsync ? later("called", call, args).then(() => {}) : void ask("called", call, args);
      },
    });
  }
  return target;
}

const STREAM = "content://cloud/document/";

abstract class Entry extends SharedObject {
  constructor(protected location: string) {
    super();
  }
  abstract get uri(): string;
  validatePath() {}
  delete() {
    ask("fs.remove", this.uri);
  }
}
class FileSystemFile extends Entry {
  get uri() {
    return this.location;
  }
  get contentUri() {
    return this.uri.replace("file://", "content://files");
  }
  get exists() {
    // A missing path gives null, so neither this nor the directory's exists is true for it.
    return ask("fs.info", this.uri).isDirectory === false;
  }
  get size() {
    return ask("fs.info", this.uri).size;
  }
  get lastModified() {
    return ask("fs.info", this.uri).modified;
  }
  async bytes() {
    return toBytes(await later("fs.read", this.uri));
  }
  write(bytes: Uint8Array, options?: { append?: boolean }) {
    ask("fs.write", this.uri, toBase64(bytes), options?.append);
  }
  create() {
    this.write(new Uint8Array());
  }
  open() {
    return new FileSystemFileHandle(this.uri);
  }
  copy(to: Entry) {
    // As big as the system says, which for a stream is nothing.
    if (this.uri.startsWith(STREAM)) return later("fs.write", to.uri, "");
    return later("fs.copy", this.uri, to.uri);
  }
  move(to: Entry) {
    return later("fs.move", this.uri, to.uri);
  }
}
class FileSystemFileHandle extends SharedObject {
  /**
   * Where the next read begins. Writes ignore it and go to the end of the file.
   */
  private offset = 0;
  constructor(private uri: string) {
    super();
  }
  readBytes(length: number) {
    // The file is read anew for each part. Near the end the slice is shorter: reads of 4 from 10
    // bytes give 4, 4, 2 and then 0, with offset staying at 10.
    const bytes = toBytes(ask("fs.read", this.uri)).slice(this.offset, this.offset + length);
    this.offset += bytes.length;
    return bytes;
  }
  writeBytes(bytes: Uint8Array) {
    ask("fs.write", this.uri, toBase64(bytes), true);
  }
  close() {}
}
class FileSystemDirectory extends Entry {
  get uri() {
    return this.location.replace(/\/?$/, "/");
  }
  get exists() {
    return ask("fs.info", this.uri).isDirectory === true;
  }
  create() {
    ask("fs.makeDir", this.uri);
  }
  listAsRecords() {
    return ask("fs.list", this.uri);
  }
}

/**
 * The database itself is open in the driver; this holds just its number, which each request takes
 * along.
 */
class NativeDatabase extends SharedObject {
  id: number;
  constructor(path: string, _options: object, image?: Uint8Array) {
    super();
    this.id = ask("sql.open", path, image && toBase64(image));
  }
  execAsync(source: string) {
    return later("sql.exec", this.id, source);
  }
  prepareAsync(statement: NativeStatement, source: string) {
    // SQLite sees the text only in runAsync, so a mistake in it shows there and not here.
    statement.source = source;
    return later("echo");
  }
  closeAsync() {
    return later("sql.close", this.id);
  }
  async serializeAsync(schema: string) {
    return toBytes(await later("sql.serialize", this.id, schema));
  }
}
class NativeStatement extends SharedObject {
  source = "";
  private columns: string[] = [];
  private rest: unknown[] = [];
  /**
   * The driver answers with all rows at once. Of rows 1, 2 and 3, the first goes back as
   * firstRowValues and the others wait in rest. Values are bound by position, in the order of the
   * object's keys.
   */
  async runAsync(database: NativeDatabase, values: Record<string, unknown>) {
    const { columns, rows, ...result } = await later(
      "sql.run",
      database.id,
      this.source,
      Object.values(values),
    );
    this.columns = columns;
    this.rest = rows.slice(1);
    return { ...result, firstRowValues: rows[0] ?? [] };
  }
  getColumnNamesAsync() {
    return later("echo", this.columns);
  }
  getAllAsync() {
    // Taking the rows out empties rest, so a second call gives none and stepAsync then gives null.
    return later("echo", this.rest.splice(0));
  }
  stepAsync() {
    return later("echo", this.rest.shift() ?? null);
  }
}

type HttpAnswer = Awaited<ReturnType<typeof later<"http">>>;
/**
 * Empty until NativeRequest.start has the whole answer; status, headers and url are undefined
 * before that.
 */
class NativeResponse extends SharedObject {
  answer?: HttpAnswer;
  get status() {
    return this.answer?.status;
  }
  get _rawHeaders() {
    return this.answer?.headers;
  }
  get url() {
    return this.answer?.url;
  }
  async text() {
    return this.answer?.text;
  }
  async arrayBuffer() {
    return toBytes(this.answer?.base64 ?? "").buffer;
  }
  /** All that has come by the first read. */
  async startStreaming() {
    return toBytes(this.answer?.base64 ?? "");
  }
}
class NativeRequest extends SharedObject {
  constructor(private response: NativeResponse) {
    super();
  }
  async start(
    url: string,
    { method, headers }: { method: string; headers: [string, string][] },
    body?: Uint8Array,
  ) {
    const base64 = body && toBase64(body);
    this.response.answer = await later("http", { url, method, headers, base64 });
  }
}

/**
 * The size is only a claim: saveAsync writes the same test picture whatever resize has set.
 */
class Picture extends SharedRef {
  width = 640;
  height = 480;
  async saveAsync() {
    return { uri: await later("pictureFile"), width: this.width, height: this.height };
  }
}
class ImageContext extends SharedObject {
  private picture = new Picture();
  resize(size: { width?: number; height?: number }) {
    // Only the sides given change, with no scaling of the other: { width: 320 } leaves 320 by 480.
    Object.assign(this.picture, size);
    return this;
  }
  crop() {
    return this;
  }
  async renderAsync() {
    return this.picture;
  }
}

interface PickOptions {
  mediaTypes?: string[];
  selectionLimit?: number;
  copyToCacheDirectory?: boolean;
}

let isPickerOpen = false;
let { hasSlowPicture } = settings;
/**
 * The promise's function below runs at once and puts its resolve here. If this is called before a
 * picture is picked, the slow picture doesn't wait for it any more.
 */
export let finishPicture = () => {};
const slowPicture = new Promise<void>((resolve) => {
  finishPicture = resolve;
});
async function pick({ mediaTypes = [], selectionLimit = 0 }: PickOptions) {
  if (!isIos && selectionLimit > 100) throw new Error("Max items must be less or equals 100");
  // A second call while the picker is open counts as cancelled on Android; iOS goes on and picks.
  if (isPickerOpen && !isIos) return { canceled: true, assets: null };
  isPickerOpen = true;
  // Never settles, as for an app that ends before the user comes back. isPickerOpen stays true.
  if (settings.endsBehindPicker) return new Promise<never>(() => {});
  await leaveApp(1000);
  isPickerOpen = false;
  if (hasSlowPicture) {
    // Cleared before the wait, so only one pick is held back and a second one passes.
    hasSlowPicture = false;
    await slowPicture;
  }
  return pickResult(mediaTypes);
}

async function pickResult(mediaTypes: string[]) {
  // Only videos alone give a film: ["images", "videos"] becomes "images,videos" and gives a
  // picture. The file behind the address is the same picture in both cases.
  const kind =
    String(mediaTypes) === "videos"
      ? { name: "a film.mp4", mimeType: "video/mp4" }
      : { name: "a picture.png", mimeType: "image/png" };
  const asset = {
    ...kind,
    uri: await later("pictureFile"),
    fileName: kind.name,
    width: 640,
    height: 480,
  };
  return { canceled: false, assets: [asset] };
}

/** Without a copy, Android gives the address at which another app hands over its document. */
async function pickDocument(options: PickOptions) {
  const result = await pick(options);
  if (isIos || options.copyToCacheDirectory) return result;
  // The file's address is packed whole behind the prefix, encoded, so that
  // ExponentFileSystem.copyAsync can take it out again.
  const assets = result.assets?.map((asset) => ({ ...asset, uri: STREAM + encodeURIComponent(asset.uri) }));
  return { ...result, assets };
}

/** The first call takes it. */
let hasLatePicture = settings.hasLatePicture;
async function takeLatePicture() {
  if (!hasLatePicture) return null;
  hasLatePicture = false;
  return pickResult([]);
}

async function takePicture(options: PickOptions) {
  if (settings.refuses) throw new Error("User rejected permissions");
  return pick(options);
}

const fonts = new Set<string>();
const { isLocationOff } = settings;
const position = () =>
  later("echo", isLocationOff ? null : { coords: { latitude: 3.1, longitude: 101.6 }, timestamp: 0 });
async function currentPosition({ mayShowUserSettingsDialog = true }) {
  // Android shows its dialog, and the app is away for 100 ms. The location is still off
  // afterwards, so the call fails all the same; without the dialog it fails at once.
  if (isLocationOff && !isIos && mayShowUserSettingsDialog) {
    await later("called", "location settings", []);
    await leaveApp(100);
  }
  if (isLocationOff) throw new Error("Current location is unavailable");
  return position();
}

class Contact extends SharedObject {
  static getAllDetails = answers([]);
  static async create() {
    if (settings.refuses) throw new Error("Missing permissions: READ_CONTACTS, WRITE_CONTACTS");
    return {};
  }
}
/**
 * Shared by all players and recorders: a player's pause can set it on iOS, and preparing a
 * recorder clears it.
 */
let isAudioSessionOver = false;
class AudioPlayer extends SharedObject {
  currentStatus = { isLoaded: true, currentTime: 0, duration: 2 };
  constructor(
    _source: object,
    _updateInterval: number,
    private keepsSession: boolean,
  ) {
    super();
  }
  play() {
    // The end comes one second after play, whatever duration says, as an event with a copy;
    // currentStatus itself stays as it was.
    const ended = { ...this.currentStatus, didJustFinish: true };
    setTimeout(() => this.emit("playbackStatusUpdate", ended as never), 1000);
  }
  /** An iPhone asks only whether another player needs the session. */
  pause() {
    if (isIos && !this.keepsSession) isAudioSessionOver = true;
  }
}
let isMicrophoneTaken = settings.takenMicrophone;
class AudioRecorder extends SharedObject {
  uri?: string;
  private isPrepared = false;
  private startedAt = 0;
  /** Android halts it while the app is away. */
  get currentTime() {
    return isAudioSessionOver ? 0 : (presentMs() - this.startedAt) / 1000;
  }
  getStatus() {
    return { durationMillis: this.currentTime * 1000 };
  }
  async prepareToRecordAsync() {
    if (this.isPrepared && !isIos) throw new Error("The recorder is already prepared");
    this.isPrepared = true;
    isAudioSessionOver = false;
    this.uri = await later("pictureFile");
  }
  record() {
    this.startedAt = presentMs();
    if (!isMicrophoneTaken) return;
    // Cleared before the throw, so only the first start fails and another try records.
    isMicrophoneTaken = false;
    throw new Error("start failed: -38");
  }
  // The package declares it both as synchronous and as asynchronous.
  async stop() {
    this.isPrepared = false;
  }
}
class FileSystemUploadTask extends SharedObject {
  start(url: string, file: FileSystemFile, options: Parameters<typeof later<"upload">>[3]) {
    return later("upload", url, file.uri, options);
  }
}

/**
 * What the modules need beyond a bare answer. An entry takes effect only when settings.nativeApi
 * knows the module, and declare then wraps the functions that are declared there.
 */
const given: Record<string, Members> = {
  ExponentConstants: {
    manifest: settings.manifest,
    executionEnvironment: "bare",
    statusBarHeight: settings.screen.insets.top,
    systemFonts: [],
  },
  ExpoApplication: {
    androidId: "android-id",
    getIosIdForVendorAsync: answers("vendor-id"),
    applicationId: "com.qmt.zarnel.community",
  },
  ExpoDevice: {
    isDevice: true,
    osVersion: isIos ? "26.0" : "15",
    platformApiLevel: isIos ? undefined : settings.apiLevel,
    modelName: "Phone",
    brand: isIos ? "Apple" : "google",
  },
  ExpoLocalization: {
    getLocales: () => [{ languageTag: settings.locale }],
    getCalendars: () => [{ timeZone: "Asia/Kuala_Lumpur" }],
  },
  ExpoAsset: { downloadAsync: answers("file:///asset") },
  ExpoFontLoader: {
    getLoadedFonts: () => [...fonts],
    loadAsync: async (name: string) => void fonts.add(name),
  },
  ExpoCrypto: {
    randomUUID: () => ask("uuid"),
    digestStringAsync: (_algorithm: string, text: string) => later("sha256", text),
    // Random numbers below 256 lose their fraction in a byte array, so 255.9 becomes 255, and
    // set() writes them into the caller's own array.
    getRandomValues: (bytes: Uint8Array) => bytes.set(bytes.map(() => Math.random() * 256)),
  },
  ExpoSecureStore: {
    getValueWithKeyAsync: (key: string) => later("secret.get", key),
    // The module takes the value first and the service takes the key first. Deleting is a set
    // without a value.
    setValueWithKeyAsync: (value: string, key: string) => later("secret.set", key, value),
    deleteValueWithKeyAsync: (key: string) => later("secret.set", key),
  },
  FileSystem: {
    FileSystemFile,
    FileSystemDirectory,
    FileSystemUploadTask,
    documentDirectory: `${settings.home}/files/`,
    cacheDirectory: `${settings.home}/cache/`,
    info: (uri: string) => ask("fs.info", uri),
    downloadFileAsync: (url: string, to: FileSystemFile, options?: { headers?: Record<string, string> }) =>
      later("download", url, to.uri, options?.headers),
  },
  ExponentFileSystem: {
    // Takes the prefix off and decodes the rest, which gives back the file address that
    // pickDocument encoded. from must be such an address.
    copyAsync: ({ from, to }: { from: string; to: string }) =>
      later("fs.copy", decodeURIComponent(from.slice(STREAM.length)), to),
  },
  ExpoSQLite: {
    NativeDatabase,
    NativeStatement,
    defaultDatabaseDirectory: "files/SQLite",
    deleteDatabaseAsync: (path: string) => later("sql.delete", path),
    backupDatabaseAsync: (to: NativeDatabase, _name: string, from: NativeDatabase, schema: string) =>
      later("sql.backup", to.id, from.id, schema),
  },
  ExpoFetchModule: { NativeRequest, NativeResponse },
  ExpoImageManipulator: { Context: ImageContext, Image: Picture, manipulate: () => new ImageContext() },
  ExponentImagePicker: {
    launchImageLibraryAsync: pick,
    launchCameraAsync: takePicture,
    ...(!isIos && { getPendingResultAsync: takeLatePicture }),
  },
  ExpoDocumentPicker: { getDocumentAsync: pickDocument },
  ExpoVideoThumbnails: {
    getThumbnail: async () => ({ uri: await later("pictureFile"), width: 640, height: 480 }),
  },
  ExpoCamera: { scanFromURLAsync: answers([]) },
  ExpoLocation: { getLastKnownPositionAsync: position, getCurrentPositionAsync: currentPosition },
  ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
  ExpoNotificationScheduler: { getAllScheduledNotificationsAsync: answers([]) },
  ExpoBadgeModule: { getBadgeCountAsync: answers(0) },
  ExpoContactsNext: isIos ? { ContactNext: Contact } : { Contact },
  CalendarNext,
  ExpoAudio: { AudioPlayer, AudioRecorder },
};

function createModule(name: string): object | undefined {
  const api = settings.nativeApi[name];
  if (!api) return undefined;
  // The doubles have to be in place before declare runs, which wraps what it finds and reports the
  // calls of the rest.
  const own: Members = Object.assign(new NativeModule(), { __expo_module_name__: name }, given[name]);
  // Views have no methods of their own here, so declare starts from an empty object and labels the
  // calls with the module's name and View.
  const viewMethods = declare({}, `${name}View`, { ...api, functions: api.viewFunctions });
  const classes: Members = {};
  /** The native code's classes are not listed, so any capitalised name is one. */
  function classNamed(key: string) {
    // Made on the first read and then kept, so instanceof and the prototype hold for all later
    // reads, and a class isn't wrapped twice.
    if (!classes[key]) {
      const given = (own[key] ?? class extends SharedObject {}) as typeof SharedObject;
      // The API doesn't tell which class a function belongs to, so each class gets all of the
      // module's functions.
      if (api) declare(given.prototype, key, api);
      classes[key] = given;
    }
    return classes[key];
  }
  return new Proxy(declare(own, name, api), {
    get(target, key) {
      if (key === "ViewPrototypes") return new Proxy({}, { get: () => viewMethods });
      // A capital and a small letter mark a class, such as FileSystemFile. Other keys, symbols
      // among them, are read from the module as they are.
      return typeof key === "string" && /^[A-Z][a-z]/.test(key) ? classNamed(key) : target[key as string];
    },
  });
}

const made = new Map<string, object | undefined>();
function moduleNamed(name: string) {
  // has() and not get(), because undefined for a module that doesn't exist is kept as well. One
  // object per name keeps listeners and state together.
  if (!made.has(name)) made.set(name, createModule(name));
  return made.get(name);
}

Object.assign(globalThis, {
  expo: {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    modules: new Proxy({}, { get: (_, name) => (typeof name === "string" ? moduleNamed(name) : undefined) }),
    uuidv4: () => ask("uuid"),
    reloadAppAsync: () => later("called", "reloadAppAsync", []),
    getViewConfig(name: string) {
      // The event onChange becomes the key topChange, with onChange as its registration name. A
      // view that the API doesn't list gets empty sets.
      const { props = [], events = [] } = settings.nativeApi[name] ?? {};
      return {
        validAttributes: Object.fromEntries(props.map((prop) => [prop, true])),
        directEventTypes: Object.fromEntries(
          events.map((event) => [`top${event.slice(2)}`, { registrationName: event }]),
        ),
      };
    },
  },
});
