import type { ComponentType } from "react";
import { RecordGate } from "@/components/frames/RecordGate";
import { never, useRecord } from "@/components/hooks/useRecord";
import { type HtmlEntry, listDocuments } from "./api";

async function loadAgreements(): Promise<HtmlEntry[] | undefined> {
  return (await listDocuments())?.filter((entry) => entry.agreementAcceptance === "Y");
}

/** Gives the component `htmlList`: the documents that the user agrees to. Nothing shows until they are loaded. */
function withAgreements<Props extends object>(Component: ComponentType<Props & { htmlList: HtmlEntry[] }>) {
  return function WithAgreements(props: Props) {
    const state = useRecord(loadAgreements, { changedAt: never });
    return (
      <RecordGate state={state} skeleton={null}>
        {(htmlList) => <Component {...props} htmlList={htmlList} />}
      </RecordGate>
    );
  };
}

// Under a name with a capital the linter would take the function itself for a component.
export { withAgreements as HOCtnc };
