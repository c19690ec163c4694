import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";

/** The key of enciphered codes, which comes with the profile. */
export const qrKey = () => getUserProfileConfigListValueWith("TestingValue1");
