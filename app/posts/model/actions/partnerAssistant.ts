import { createContext } from "react";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";

/** Whether this member gets the partner assistant's tab, links and post action. */
export const hasPartnerAssistant = () =>
  Constant.IS_PEBLO_DEMO || (Constant.ENABLE_WEBAPP && AppSession.getInstance().isPBEnabledTheme());

/** The same for views, which the session doesn't draw again. The tab host provides it with its choice of tabs. */
export const PartnerAssistantOffered = createContext(false);
