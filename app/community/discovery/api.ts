import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";

export interface CommunityCategory {
  categoryId: number;
  name?: string;
  image?: string;
}

export interface SuggestedCommunityGroup {
  categoryId?: number;
  categoryName?: string;
  communities?: CommunityInfoBean[] | null;
}

declare module "@/core/webService/operations" {
  interface Operations {
    listSuggestedCommunity: {
      body: { top?: boolean; type?: "FEATURED"; startIdx?: number };
      answer: { suggestedCommunities?: SuggestedCommunityGroup[] | null; nextStartIdx?: number | null };
    };
    listCommunityCategory: { body: { top?: boolean }; answer: { categories?: CommunityCategory[] | null } };
  }
}
