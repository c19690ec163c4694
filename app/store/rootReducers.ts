import { setIsAlertShowing } from "./actions/alerts";
import {
  setForceChangePWModal,
  setForceDisplayNameModal,
  setIOSQRScanModal,
  setLocationMarkerModal,
  setPickerListModal,
  setTNCBoxModal,
  setTransparentWebViews,
  setTutorialModal,
} from "./actions/modalQueue";
import { setImagePicker, setIsLoading } from "./actions/overlays";
import {
  setIsCommunityInterestConfigured,
  setIsDarkTheme,
  setIsManualCloseCustomiseInterest,
  setQuickAccessToChat,
  setShowCombinedTrendingTopList,
  setSkipWelcome,
} from "./actions/switches";
import { copyingReducer, resetOnSignOut } from "./createReducer";
import { customViewModalReducer } from "./slices/customViews";
import { loginReducer, thirdPartyLoginReducer } from "./slices/login";
import { postMapLocationInfoReducer } from "./slices/mapLocations";
import { modalReducer } from "./slices/modalQueue";
import { userAvatarReducer } from "./slices/userAvatar";

/** The slices that belong to no feature. */
export const rootReducers = {
  loginReducer,
  thirdPartyLoginReducer,
  userAvatarReducer,
  postMapLocationInfoReducer,

  // Switches
  themeReducer: copyingReducer(setIsDarkTheme(false)),
  skipWelcomeReducer: copyingReducer(setSkipWelcome(false)),
  quickAccessToChatReducer: copyingReducer(setQuickAccessToChat(false)),
  isCmntInterestConfiguredReducer: resetOnSignOut(copyingReducer(setIsCommunityInterestConfigured(false))),
  isManualCloseCustomiseInterestReducer: resetOnSignOut(
    copyingReducer(setIsManualCloseCustomiseInterest(false)),
  ),
  showCombinedTrendingTopListReducer: resetOnSignOut(copyingReducer(setShowCombinedTrendingTopList(false))),

  // Overlays outside the modal queue
  progressReducer: resetOnSignOut(copyingReducer(setIsLoading(false))),
  alertReducer: copyingReducer(setIsAlertShowing(false)),
  customViewModalReducer,
  imagePickerReducer: copyingReducer(setImagePicker("", [])),

  // The modal queue, and what each of its modals draws
  modalReducer,
  transWebViewModalReducer: resetOnSignOut(copyingReducer(setTransparentWebViews(false))),
  tutorialModalReducer: resetOnSignOut(copyingReducer(setTutorialModal(false))),
  tncBoxModalReducer: resetOnSignOut(copyingReducer(setTNCBoxModal(false))),
  pickerListModalReducer: resetOnSignOut(copyingReducer(setPickerListModal(false))),
  locationMarkerModalReducer: resetOnSignOut(copyingReducer(setLocationMarkerModal({ showing: false }))),
  iOSQRScanModalReducer: resetOnSignOut(copyingReducer(setIOSQRScanModal({ showing: false }))),
  forceDisplayNameModalReducer: resetOnSignOut(copyingReducer(setForceDisplayNameModal(false))),
  forceChangePWModalReducer: resetOnSignOut(copyingReducer(setForceChangePWModal(false))),
};
