import { PageSpinner } from "@/components/frames/PageSpinner";
import { WebAppInterface } from "@/webapps/WebAppInterface";
import type { useAttendanceScan } from "./useAttendanceScan";

interface ScanOutcomeProps {
  scan: ReturnType<typeof useAttendanceScan>;
  themeColor: string;
}

/** The result page of a scan, or a spinner while the server is being asked. */
export function ScanOutcome({ scan: { result, processing, setPageTitle }, themeColor }: ScanOutcomeProps) {
  // An answer without a text is a result too.
  if (result === undefined) return processing ? <PageSpinner /> : null;
  return (
    <WebAppInterface
      key={result}
      runLocalQRScan
      scanPrambLanding
      qrscanResult={result}
      getTitle={setPageTitle}
      themeColor={themeColor}
      currentCommunityId=""
    />
  );
}
