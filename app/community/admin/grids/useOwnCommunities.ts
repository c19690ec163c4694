import { usePagedList } from "@/components/lists/usePagedList";
import { loadOwnCommunities } from "./api";

export const useOwnCommunities = () =>
  usePagedList(loadOwnCommunities, { keyOf: ({ cmntId }) => cmntId, firstPage: 1, reloadOnFocus: true });
