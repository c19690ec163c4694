import { createContext, use, useEffect, useEffectEvent } from "react";

/** The fields of one editor that keep their text to themselves while it is being typed. */
export function createUnfinishedFields() {
  const fields = new Set<() => void>();
  return {
    add(finish: () => void) {
      fields.add(finish);
      return () => void fields.delete(finish);
    },
    /** Makes each report its text now. A blur would come too late for the tap that caused it. */
    finish() {
      for (const finish of fields) finish();
    },
  };
}

export const UnfinishedFields = createContext<ReturnType<typeof createUnfinishedFields> | undefined>(
  undefined,
);

export function useUnfinishedField(onFinish: () => void): void {
  const fields = use(UnfinishedFields);
  const finish = useEffectEvent(onFinish);
  useEffect(() => fields?.add(() => finish()), [fields]);
}
