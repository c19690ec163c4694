import { type ComponentType, useEffect, useState } from "react";
import { type HtmlEntry, listDocuments } from "./api";

/** Gives the component `htmlList`: the documents that the user agrees to, absent until they are loaded. */
export function HOCtnc<Props extends object>(Component: ComponentType<Props & { htmlList?: HtmlEntry[] }>) {
  return function WithAgreements(props: Props) {
    const [htmlList, setHtmlList] = useState<HtmlEntry[]>();
    useEffect(() => {
      void listDocuments().then((all) =>
        setHtmlList(all?.filter((entry) => entry.agreementAcceptance === "Y")),
      );
    }, []);
    return <Component {...props} htmlList={htmlList} />;
  };
}
