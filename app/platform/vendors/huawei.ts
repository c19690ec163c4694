import { NativeModules } from "react-native";
import type { HuaweiNotification, HuaweiOpenedEvent } from "@/platform/huaweiPush/types";
import type { Coordinate } from "@/platform/location/types";

type Answer<T> = Promise<{ result?: T }>;

interface HuaweiModules {
  HMSAvailabilityModule?: { isHuaweiMobileServicesAvailableWithoutParam(): Promise<number> };
  HmsPushInstanceId?: { getToken(scope: string): Answer<string> };
  HmsPushMessaging?: { getInitialNotification(): Answer<HuaweiOpenedEvent | null> };
  HmsLocalNotification?: {
    localNotification(details: Omit<HuaweiNotification, "number"> & { number: string }): Answer<unknown>;
    cancelAllNotifications(): Answer<unknown>;
  };
  HMSLocationKit?: { init(): Promise<boolean> };
  HMSFusedLocation?: { getLastLocation(): Promise<Partial<Coordinate> | null> };
}

/**
 * Huawei's modules are linked only into builds that have its configuration file. Their script
 * wrappers throw on import in any other build, so the few calls we need go to the modules directly.
 */
export const huawei: HuaweiModules = NativeModules;
