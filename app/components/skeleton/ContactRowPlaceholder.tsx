import { RowSkeleton } from "./RowSkeleton";

/** The skeleton of a row with a round picture and two lines. */
export const ContactRowPlaceholder = () => <RowSkeleton picture={60} round lines={["80%", "30%"]} />;
