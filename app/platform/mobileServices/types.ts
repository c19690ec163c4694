/** Which maker's services an Android phone has. Both are false on iOS, and neither call rejects. */
export interface MobileServices {
  hasGoogle(): Promise<boolean>;
  hasHuawei(): Promise<boolean>;
}
