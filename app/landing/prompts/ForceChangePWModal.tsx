/*
 * Makes a member who must change the password choose a new one. The password form reports its
 * progress, which drives the loading overlay, and its success, which clears the flag in the
 * profile and closes the box.
 */
import { useState } from "react";
import { translate } from "@/core/i18n/translate";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import { ChangePasswordView } from "@/profile/password/ChangePasswordView";
import { PromptBox, type PromptProps } from "./PromptBox";

export function ForceChangePWModal({ modalVisible, closeDisplay }: PromptProps) {
  const [isWorking, setWorking] = useState(false);

  function onPasswordUpdate() {
    // Without this the stored profile would go on calling for the box.
    void storeNewerProfile({ isForcedPasswordUpdate: false });
    closeDisplay();
  }

  return (
    <PromptBox visible={modalVisible} title={translate("Create Your New Password")} isWorking={isWorking}>
      <ChangePasswordView
        isModal
        isForceCreateNewPW
        onPasswordUpdate={onPasswordUpdate}
        onPasswordUpdateProgress={setWorking}
      />
    </PromptBox>
  );
}
