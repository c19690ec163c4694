import { getApps } from "@react-native-firebase/app";
import { getMessaging } from "@react-native-firebase/messaging";

/** False in a build without Firebase's configuration file, where any use of it would throw. */
export const hasFirebase = (): boolean => getApps().length > 0;

export const firebaseMessaging = () => (hasFirebase() ? getMessaging() : undefined);
