// Doubles of React Native's and the libraries' TurboModules. One that is not listed here does not exist.
import { isAway, leaveApp, reportUncaught } from "./eventLoop";
import { domModule } from "./fabric";
import { answers, ask, isIos, later, on, settings } from "./host";
import { holdsPermission, requestPermission, wantsExplanation } from "./permissions";

type Module = Record<string, unknown>;
type Callback = (...results: unknown[]) => void;

const { screen } = settings;
/**
 * In the app's units, not in pixels: at scale 3 a width of 400 stands for 1200 pixels. Window and
 * screen are given the same size.
 */
const screenSize = { width: screen.width, height: screen.height, scale: 3, fontScale: 1 };
const constants = (values: object) => ({ getConstants: () => values });

/** What libraries look for on any object, and what is called too often to be worth recording. */
const NOT_METHODS = /^(then|\$\$typeof|__esModule|toJSON)$/;
/**
 * Tested against the method's name followed directly by the module's, so "addListener" matches at
 * the start and `startAnimatingNode` of `NativeAnimatedModule` matches through the module's name.
 */
const UNRECORDED = /^(add|remove)Listener|Animated|FeatureFlags/;

/** Every method that is not given is recorded and does nothing. */
function withAllMethods(name: string, given: Module): Module {
  // Constants are also spread onto the module itself, so `module.X` works as well as
  // `module.getConstants().X`. A given member wins over a constant of the same name.
  const { getConstants = () => ({}) } = given as { getConstants?(): object };
  return new Proxy<Module>(
    { getConstants, ...getConstants(), ...given },
    {
      get(own, key) {
        // A key that is given as undefined counts as present, which is how a module can lack a
        // method. `then` must stay undefined too: with a recorder in its place, awaiting the
        // module would call it and never go on.
        if (typeof key !== "string" || key in own || NOT_METHODS.test(key)) return own[key as string];
        return (...args: unknown[]) => {
          if (!UNRECORDED.test(key + name)) ask("called", `${name}.${key}`, args);
        };
      },
    },
  );
}

type Body = { string?: string; base64?: string } | undefined;
/**
 * Answers with events in a fixed order: response, data, completion. A completion with null means
 * success; a failed request sends only the completion, with the error's message.
 */
function sendRequest(
  id: number,
  method: string,
  url: string,
  headers: [string, string][],
  data: Body,
  responseType: string,
) {
  later("http", { method, url, headers, text: data?.string, base64: data?.base64 }).then(
    (answer) => {
      on.emit("didReceiveNetworkResponse", [id, answer.status, Object.fromEntries(answer.headers), url]);
      // The body goes out in one piece, as base64 only if the caller asked for that and as text
      // for every other response type.
      on.emit("didReceiveNetworkData", [id, responseType === "base64" ? answer.base64 : answer.text]);
      on.emit("didCompleteNetworkResponse", [id, null]);
    },
    (error) => on.emit("didCompleteNetworkResponse", [id, error.message]),
  );
}

interface IosRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: Body;
  responseType: string;
}
/**
 * On iOS the native side hands out the request's id, starting at 1. Android's `sendRequest` gets
 * it from the caller instead.
 */
let lastRequest = 0;
function sendIosRequest(
  { method, url, headers, data, responseType }: IosRequest,
  announceId: (id: number) => void,
) {
  const id = ++lastRequest;
  // Waits until the caller's own call has returned. The id is then announced before the request
  // starts, because the events carry nothing else to match them to their request.
  queueMicrotask(() => {
    announceId(id);
    sendRequest(id, method, url, Object.entries(headers), data, responseType);
  });
}

interface ReactError {
  message: string;
  isFatal: boolean;
  extraData?: { rawStack?: string };
}
/** Errors that were only logged have reached `nativeLoggingHook` already. */
function reportException({ message, isFatal, extraData }: ReactError) {
  if (!message.startsWith("console.error"))
    ask("report", isFatal ? "fatal" : "exception", `${message}\n${extraData?.rawStack ?? ""}`);
}

/**
 * The member accepts whatever date the dialog was opened with: the same timestamp comes back under
 * the given action.
 */
const dateDialog = (name: string, action: string) => ({
  open: async (options: { timestamp: number }) => {
    await later("called", `${name}.open`, [options]);
    return { action, timestamp: options.timestamp, utcOffset: 0 };
  },
  dismiss: answers(true),
});

type ExplanationButton = "buttonPositive" | "buttonNegative" | "buttonNeutral";
/**
 * Both the constants that the app reads and the values that `showAlert` answers with. A closing of
 * "buttonNegative" calls back with "buttonClicked" and -2.
 */
const DIALOG = {
  ...{ buttonClicked: "buttonClicked", dismissed: "dismissed" },
  ...{ buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 },
};
/**
 * The callback of the dialog that is still open, which is undefined again once the member has
 * closed it.
 */
let openDialog: Callback | undefined;
/** Android's dialog. Its member closes each as the test has said, or leaves it open for another app. */
async function showAlert(_options: object, _fail: Callback, act: Callback) {
  // Kept for the return, and then forgotten.
  if (isAway()) return;
  // A dialog that was left open is told of its dismissal before the next one takes its place, so
  // its caller isn't kept waiting.
  openDialog?.(DIALOG.dismissed);
  openDialog = act;
  // Each dialog uses up one of the test's answers, and once they have run out it is dismissed.
  // `permissions.ts` only looks at whether there was a list, so emptying it changes nothing there.
  const closing = await later("echo", settings.explanations?.shift() ?? "dismissed");
  // The callback isn't called here, and `openDialog` stays set, so the next alert settles this
  // one.
  if (closing === "left") return leaveApp(100);
  openDialog = undefined;
  if (closing === "dismissed") act(DIALOG.dismissed);
  else act(DIALOG.buttonClicked, DIALOG[closing as ExplanationButton]);
}

const sharedModules: Record<string, Module> = {
  SourceCode: constants({ scriptURL: "http://localhost:8081/index.bundle?dev=true" }),
  DeviceInfo: constants({ Dimensions: { window: screenSize, screen: screenSize } }),
  I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: "en_US" }),
  StatusBarManager: constants({ HEIGHT: screen.insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
  AppState: constants({ initialAppState: settings.headless ? "background" : "active" }),
  Appearance: { getColorScheme: () => "light" },
  NativeReactNativeFeatureFlagsCxx: {},
  NativeDOMCxx: domModule,
  NativeMicrotasksCxx: {
    // The catch passes on what `run` throws, which would otherwise end as a rejection of a promise
    // that nobody holds.
    queueMicrotask: (run: () => void) => void Promise.resolve().then(run).catch(reportUncaught),
  },
  NativeIdleCallbacksCxx: {
    // Runs after 1 ms and claims 50 ms of spare time at every look, so work that checks its
    // deadline isn't cut short. The timer it returns is what `clearTimeout` takes to cancel it.
    requestIdleCallback: (run: Callback) =>
      setTimeout(() => run({ didTimeout: false, timeRemaining: () => 50 }), 1),
    cancelIdleCallback: clearTimeout,
  },
  ExceptionsManager: { reportException },
  ImageLoader: {
    getSize: answers(isIos ? [640, 480] : { width: 640, height: 480 }),
    prefetchImage: answers(true),
  },
  BlobModule: constants({ BLOB_URI_SCHEME: "blob" }),
  WebSocketModule: {},
  DevSettings: {},
  DevMenu: {},
  LogBox: {},
  FileReaderModule: {},
  Vibration: {},
};

const animated = {
  queueAndExecuteBatchedOperations: undefined,
  // Skips the frames in between: whatever the animation's kind or duration, it reports its end
  // value after 30 ms. Waiting for `done` therefore works, but intermediate values are not seen.
  startAnimatingNode: (_id: number, _node: number, { toValue }: { toValue: number }, done: Callback) =>
    void setTimeout(() => done({ finished: true, value: toValue }), 30),
};
const linking = {
  getInitialURL: answers(null),
  canOpenURL: answers(true),
  async openURL(url: string) {
    // React Native escapes blanks only behind "//", and iOS 16 takes none.
    if (isIos && /^[^/]*\s/.test(url)) throw new Error(`Unable to open URL: ${url}`);
    return later("called", "Linking.openURL", [url]);
  },
};
const answersNo = (done: Callback) => done(false);
const accessibility = {
  isReduceMotionEnabled: answersNo,
  isTouchExplorationEnabled: answersNo,
  getCurrentReduceMotionState: answersNo,
  getCurrentVoiceOverState: answersNo,
};

const systemModules: Record<string, Module> = isIos
  ? {
      PlatformConstants: constants({
        isTesting: false,
        isDisableAnimations: false,
        reactNativeVersion: settings.reactNativeVersion,
        osVersion: "26.0",
        systemName: "iOS",
        interfaceIdiom: "phone",
        forceTouchAvailable: false,
      }),
      NativeAnimatedTurboModule: animated,
      Networking: { sendRequest: sendIosRequest },
      LinkingManager: linking,
      AccessibilityManager: accessibility,
      KeyboardObserver: {},
      AlertManager: {},
      ActionSheetManager: {},
      ModalManager: {},
      SettingsManager: constants({ settings: {} }),
    }
  : {
      PlatformConstants: constants({
        isTesting: false,
        isDisableAnimations: false,
        reactNativeVersion: settings.reactNativeVersion,
        Version: settings.apiLevel,
        Release: "15",
        Model: "Pixel",
        Brand: "google",
        Manufacturer: "Google",
        uiMode: "normal",
      }),
      NativeAnimatedModule: animated,
      Networking: {
        sendRequest: (
          method: string,
          url: string,
          id: number,
          headers: [string, string][],
          data: Body,
          responseType: string,
        ) => sendRequest(id, method, url, headers, data, responseType),
      },
      IntentAndroid: linking,
      AccessibilityInfo: accessibility,
      DeviceEventManager: {},
      SoundManager: {},
      DialogManagerAndroid: { ...constants(DIALOG), showAlert },
      HeadlessJsTaskSupport: {},
      ToastAndroid: constants({ SHORT: 0, LONG: 1 }),
      ShareModule: { share: answers({ action: "sharedAction" }) },
      PermissionsAndroid: {
        // The answer is known at once, but goes through the driver so that it arrives in a later
        // turn, as from a native module.
        checkPermission: (name: string) => later("echo", holdsPermission(name)),
        shouldShowRequestPermissionRationale: (name: string) => later("echo", wantsExplanation(name)),
        // A refusal is reported as final and not as a plain "denied", so the app sees a permission
        // that it can't ask for again.
        requestPermission: async (name: string) =>
          (await requestPermission(name)) ? "granted" : "never_ask_again",
      },
      RNCDatePicker: dateDialog("RNCDatePicker", "dateSetAction"),
      RNCTimePicker: dateDialog("RNCTimePicker", "timeSetAction"),
      RNCMaterialDatePicker: {},
      RNCMaterialTimePicker: {},
    };

/** The first argument of each callback is an error. */
const answering =
  <Result>(result: Promise<Result>) =>
  (done: Callback) =>
    void result.then(
      (value) => done(null, value),
      ({ message }) => done([{ message }]),
    );

/** Android's rows are read through a window of 2 MB, and its database is given 6. */
const MB = 1024 * 1024;
/**
 * One value that is too long fails the whole read, including the rows that would fit. Length is
 * counted in characters, and exactly 2 * 1024 * 1024 of them still pass.
 */
async function readRows(keys: string[]) {
  const rows = await later("store.multiGet", keys);
  if (!isIos && rows.some(([, value]) => (value?.length ?? 0) > 2 * MB)) throw new Error("Row too big");
  return rows;
}
async function writeRows(rows: [string, string][]) {
  // Only the values are added up, not their keys. With 5 MB stored, another 1 MB just fits and 1.5
  // MB fails. The check comes before the write, so a batch that is refused leaves the store as it
  // was.
  const added = rows.reduce((sum, [, value]) => sum + value.length, 0);
  if (!isIos && (await later("store.size")) + added > 6 * MB) throw new Error("The database is full");
  return later("store.multiSet", rows);
}

/**
 * The app gets its answers through callbacks. Since `readRows` and `writeRows` are async, their
 * own errors become rejections, which `answering` turns into the callback's first argument.
 */
const storage = {
  multiGet: (keys: string[], done: Callback) => answering(readRows(keys))(done),
  multiSet: (rows: [string, string][], done: Callback) => answering(writeRows(rows))(done),
  multiRemove: (keys: string[], done: Callback) => answering(later("store.multiRemove", keys))(done),
  getAllKeys: (done: Callback) => answering(later("store.getAllKeys"))(done),
  clear: (done: Callback) => answering(later("store.clear"))(done),
};

const libraryModules: Record<string, Module> = {
  RNCAsyncStorage: storage,
  TcpSockets: {
    connect: (id: number) => ask("tcp.connect", id),
    write: (id: number, base64: string, messageId: number) => ask("tcp.write", id, base64, messageId),
    // Ending and destroying are the same to the driver; there is no half-closed connection.
    end: (id: number) => ask("tcp.destroy", id),
    destroy: (id: number) => ask("tcp.destroy", id),
  },
  RNCNetInfo: {
    // Android's has not looked yet when it is first asked, and has no name for some kinds of network.
    getCurrentState: answers({ type: isIos ? "wifi" : "unknown", isConnected: isIos, details: {} }),
  },
  RNCSafeAreaContext: constants({
    initialWindowMetrics: { insets: screen.insets, frame: { x: 0, y: 0, ...screenSize } },
  }),
  RNGestureHandlerModule: { install: () => true },
  RNSModule: {},
  RNSVGSvgViewModule: {},
  RNSVGRenderableModule: {},
  RNMapsAirModule: {
    // The size is only looked at on Android, so a config without a width passes there. Being
    // async, the method rejects and doesn't throw at the caller.
    async takeSnapshot(_tag: number, config: string) {
      // Android squashes the whole view into the size that it is given, whatever its shape.
      if (!isIos && JSON.parse(config).width) throw new Error("The map's picture would be squashed");
      return later("picture");
    },
  },
  RNCWebViewModule: { isFileUploadSupported: answers(true) },
  RNViewShot: { captureRef: () => later("picture") },
  RNZipArchive: {
    zipFolderWithPassword: (folder: string, zipPath: string, password: string) =>
      later("zip.pack", folder, zipPath, password),
    listContents: (zipPath: string) => later("zip.list", zipPath),
    // A single encrypted entry is enough, and an archive without entries counts as unprotected.
    isPasswordProtected: async (zipPath: string) =>
      (await later("zip.list", zipPath)).some(({ encrypted }) => encrypted),
    unzip: (zipPath: string, folder: string) => later("zip.unpack", zipPath, folder),
    unzipWithPassword: (zipPath: string, folder: string, password: string) =>
      later("zip.unpack", zipPath, folder, password),
  },
  KeyboardController: constants({ keyboardBorderRadius: 0 }),
  StatusBarManagerCompat: {},
  RNGoogleSignin: {
    ...constants({
      SIGN_IN_CANCELLED: "12501",
      IN_PROGRESS: "ASYNC_OP_IN_PROGRESS",
      PLAY_SERVICES_NOT_AVAILABLE: "PLAY_SERVICES_NOT_AVAILABLE",
      SIGN_IN_REQUIRED: "4",
    }),
    playServicesAvailable: answers(true),
    configure: answers(),
    // Answers directly and not with a promise, unlike the module's other methods here.
    hasPreviousSignIn: () => false,
    signIn: answers({ idToken: "token", user: {} }),
  },
  // Firebase wraps only the methods that it can list.
  NativeRNFBTurboApp: constants({
    NATIVE_FIREBASE_APPS: settings.hasServices
      ? [{ appConfig: { name: "[DEFAULT]" }, options: { appId: "1", projectId: "p", apiKey: "k" } }]
      : [],
    FIREBASE_RAW_JSON: "{}",
  }),
  NativeRNFBTurboUtils: {},
  NativeRNFBTurboMessaging: {
    ...constants({ isAutoInitEnabled: true, isRegisteredForRemoteNotifications: true }),
    getToken: answers("fcm-token"),
    getInitialNotification: answers(settings.tappedPush ?? null),
    getIsHeadless: answers(false),
  },
  NativeRNFBTurboCrashlytics: {
    ...constants({
      isCrashlyticsCollectionEnabled: true,
      isErrorGenerationOnJSCrashEnabled: true,
      isCrashlyticsJavascriptExceptionHandlerChainingEnabled: true,
    }),
    setUserId: answers(),
    setAttribute: answers(),
    recordError() {},
  },
};

/** An object on which any method exists. */
const anyMethod = (given: Module, answer: () => unknown) =>
  new Proxy(given, { get: (own, key) => own[key as string] ?? answer });

// Worklets are accepted and never run: there is no second script engine here.
const native = globalThis as typeof globalThis & Module;
/**
 * Each installer puts a proxy on the global object, which the library then uses for its native
 * calls. A method that isn't spelled out answers with a neutral value: {} for the worklets and 0
 * for Reanimated.
 */
const workletModules: Record<string, Module> = {
  WorkletsModule: {
    installTurboModule() {
      // Copies the version that the JavaScript side has set, so that both sides agree whichever
      // one is installed. It has to be set before this call, or undefined is copied.
      native._WORKLETS_VERSION_CPP = native._WORKLETS_VERSION_JS;
      native.__workletsModuleProxy = anyMethod({ synchronizableGetBlocking: () => false }, () => ({}));
      return true;
    },
  },
  ReanimatedModule: {
    installTurboModule() {
      native._REANIMATED_VERSION_CPP = native._REANIMATED_VERSION_JS;
      native.__reanimatedModuleProxy = anyMethod(
        {
          // Reports no finished updates, and as a list, where the fallback below would answer 0.
          getSettledUpdates: () => [],
          // Without this flag the library reads its values from the second engine.
          getStaticFeatureFlag: (name: string) => name === "USE_SYNCHRONIZABLE_FOR_MUTABLES",
        },
        () => 0,
      );
      return true;
    },
  },
};

const modules = { ...sharedModules, ...systemModules, ...libraryModules, ...workletModules };
/**
 * Wrapped modules by name, so that asking twice gives the same object.
 */
const made = new Map<string, Module>();

function moduleNamed(name: string): Module | undefined {
  const given = modules[name];
  // Wrapped on first use, which is also when the module's constants are read. A name that isn't
  // among the modules is never stored and comes out as undefined.
  if (given && !made.has(name)) made.set(name, withAllMethods(name, given));
  return made.get(name);
}

// The lookup happens when a property is read, so installing this builds no module yet. Symbols are
// answered with undefined, as no module has one for a name.
native.nativeModuleProxy = new Proxy(
  {},
  { get: (_, name) => (typeof name === "string" ? moduleNamed(name) : undefined) },
);
