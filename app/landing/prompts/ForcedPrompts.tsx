/*
 * Mounts the boxes for password, display name and terms, and connects each to its queued modal
 * from `useForcedPrompts`. That hook decides which one opens. Closing the terms box also sends the
 * acceptance to the server.
 */
import { OwnedBy, THE_APP } from "@/components/overlay/OwnedBy";
import { useAppSelector } from "@/store/hooks";
import { acceptTerms } from "./api";
import { ForceChangePWModal } from "./ForceChangePWModal";
import { ForceDisplayNameModal } from "./ForceDisplayNameModal";
import { TnCBoxModal } from "./TnCBoxModal";
import { useForcedPrompts } from "./useForcedPrompts";

/** The boxes that a member must complete before going on, also while another screen lies over the tab host. */
export const ForcedPrompts = () => (
  <OwnedBy owner={THE_APP}>
    <Prompts />
  </OwnedBy>
);

function Prompts() {
  const { password, displayName, terms } = useForcedPrompts();
  const documents = useAppSelector((state) => state.tncBoxModalReducer.data.tncItemList?.tnc) ?? [];

  function onCloseTNCBoxModal() {
    // `documents` was read when this was drawn, so closing first does not take the list away from
    // `acceptTerms`, which uses constant ids if it is empty.
    terms.close();
    acceptTerms(documents);
  }

  return (
    <>
      <ForceChangePWModal modalVisible={password.isShowing} closeDisplay={password.close} />
      <ForceDisplayNameModal modalVisible={displayName.isShowing} closeDisplay={displayName.close} />
      <TnCBoxModal modalVisible={terms.isShowing} tncItemList={documents} closeDisplay={onCloseTNCBoxModal} />
    </>
  );
}
