/*
 * Maps the boolean used by the lists to tab labels and back, so both spellings of "Going" must
 * match.
 */
import { UnderlineTabs } from "@/components/UnderlineTabs";

interface EventTabRowProps {
  isGoingTab: boolean;
  onSelect(isGoingTab: boolean): void;
}

export const EventTabRow = ({ isGoingTab, onSelect }: EventTabRowProps) => (
  <UnderlineTabs
    tabs={["All Events", "Going"]}
    selected={isGoingTab ? "Going" : "All Events"}
    onSelect={(tab) => onSelect(tab === "Going")}
  />
);
