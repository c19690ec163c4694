import { type ComponentType, useEffect, useState } from "react";
import { type HtmlEntry, listDocuments } from "./api";

function useAgreements() {
  const [htmlList, setHtmlList] = useState<HtmlEntry[]>();
  useEffect(() => {
    void listDocuments().then((all) =>
      setHtmlList(all?.filter((entry) => entry.agreementAcceptance === "Y")),
    );
  }, []);
  return htmlList;
}

/** Gives the component `htmlList`: the documents that the user agrees to, absent until they are loaded. */
function withAgreements<Props extends object>(Component: ComponentType<Props & { htmlList?: HtmlEntry[] }>) {
  return function WithAgreements(props: Props) {
    return <Component {...props} htmlList={useAgreements()} />;
  };
}

// Under a name with a capital the linter would take the function itself for a component.
export { withAgreements as HOCtnc };
