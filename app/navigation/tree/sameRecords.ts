import { accountRecords } from "@/auth/routes";
import { chatListRecords } from "@/chat/lists/routes";
import { chatRoomRecords } from "@/chat/room/routes";
import { communityAdminRecords } from "@/community/admin/routes";
import { discoveryRecords } from "@/community/discovery/routes";
import { communityRecords } from "@/community/home/routes";
import { eventRecords } from "@/events/routes";
import { tabRecords } from "@/landing/routes";
import { marketplaceRecords } from "@/marketplace/routes";
import { registerSameRecords } from "@/navigation/sameRecord";
import { composerRecords } from "@/posts/composer/routes";
import { postRecords } from "@/posts/details/routes";
import { profileRecords } from "@/profile/routes";
import { qrRecords } from "@/qr/routes";
import { webPageRecords } from "@/webapps/routes";

/** What one record is for every route. A new one with parameters doesn't compile until its feature has said it. */
registerSameRecords({
  ...accountRecords,
  ...composerRecords,
  ...postRecords,
  ...communityRecords,
  ...communityAdminRecords,
  ...discoveryRecords,
  ...chatRoomRecords,
  ...chatListRecords,
  ...eventRecords,
  ...marketplaceRecords,
  ...webPageRecords,
  ...qrRecords,
  ...profileRecords,
  ...tabRecords,
});
