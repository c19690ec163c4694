import { useEffect, useRef, useState } from "react";
import { inBackground } from "@/core/debugLog";
import { SplashVisit } from "./SplashVisit";
import { BLANK_SPLASH, readSplashLook } from "./splashLook";

export function useSplash() {
  const visit = useRef<SplashVisit>(undefined);
  const [look, setLook] = useState(BLANK_SPLASH);
  const [canSkip, setCanSkip] = useState(false);

  useEffect(() => {
    const started = new SplashVisit();
    visit.current = started;
    inBackground("splash", async () => {
      const waiting = await started.start();
      if (!waiting) return;
      setCanSkip(waiting.canSkip);
      setLook(await readSplashLook());
    });
    return () => started.end();
  }, []);

  function skip() {
    setCanSkip(false);
    void visit.current?.skip();
  }

  return { ...look, canSkip, skip };
}
