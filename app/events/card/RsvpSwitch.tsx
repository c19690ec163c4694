/*
 * Offers the RSVP switch for an event whose rsvpRequired is exactly "Y", and draws nothing for
 * other values.
 */
import { SwitchRow } from "@/components/form/SwitchRow";
import { translate } from "@/core/i18n/translate";
import type { EventBean } from "@/events/EventBean";

interface RsvpSwitchProps {
  event: EventBean;
  /**
   * The switch shows this value, so the caller must feed a change back through it.
   */
  going: boolean;
  onChange(going: boolean): void;
}

export function RsvpSwitch({ event, going, onChange }: RsvpSwitchProps) {
  if (event.rsvpRequired !== "Y") return null;
  return (
    <SwitchRow title={translate("RSVP")} value={going} disabled={event.isPastEvent} onChange={onChange} />
  );
}
