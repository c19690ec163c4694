import { useEffect, useState } from "react";
import { showActionSheet } from "@/core/actionSheet";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { asRecord, asText } from "@/core/json";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";

/** `key` is the option's place in `OPTIONS`; `label` stays in the language it was chosen in. */
interface DataUsageChoice {
  key: number;
  label: string;
}

const { IMAGE, AUDIO, DOCUMENT, VIDEO } = Constant.ZR_DATA_USAGE;
const KINDS = Object.entries({ Image: IMAGE, Audio: AUDIO, Document: DOCUMENT, Video: VIDEO });
const OPTIONS = ["Wi-Fi and Mobile data", "Wi-Fi", "Never"] as const;

/** One row for each kind of chat media, with the connections that it may be downloaded over. */
export function useDataUsage() {
  const [labels, setLabels] = useState<Record<string, string>>({});
  const show = (storageKey: string, label: string) =>
    setLabels((shown) => ({ ...shown, [storageKey]: label }));

  useEffect(() => {
    const reads = KINDS.map(async ([, key]) => [key, asText(asRecord(await getAsyncStorageData(key)).label)]);
    void Promise.all(reads).then((stored) => setLabels(Object.fromEntries(stored)));
  }, []);

  function offerOptions(storageKey: string) {
    const choose = (choice: DataUsageChoice) => {
      show(storageKey, choice.label);
      void storeAsyncStorageData(storageKey, choice);
    };
    showActionSheet({
      options: OPTIONS.map(translate).map((label, key) => ({
        text: label,
        onPress: () => choose({ key, label }),
      })),
    });
  }

  return KINDS.map(([title, storageKey]) => ({
    title: translate(title),
    detail: labels[storageKey] || translate(OPTIONS[0]),
    onPress: () => offerOptions(storageKey),
  }));
}
