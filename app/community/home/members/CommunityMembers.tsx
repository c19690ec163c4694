/*
 * Shows a community's members in a paged list with a search field in place of the header's title.
 * The screen itself holds no state: useCommunityMembers supplies the rows, the search text and its
 * setter, and `select`, which receives the member whose row was chosen. Typing changes the text in
 * the hook, and the rows to show come back from there.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import type { CommunityMemberBean } from "@/community/home/CommunityMemberBean";
import { MemberRow } from "@/community/model/widgets/MemberRow";
import { ListRowPlaceholder } from "@/community/model/widgets/placeholders";
import { SearchField } from "@/components/form/SearchField";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { PagedList } from "@/components/lists/PagedList";
import { getAbsoluePathForFilePath, retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { useCommunityMembers } from "./useCommunityMembers";

interface RowProps {
  member: CommunityMemberBean;
  /**
   * Takes the member as an argument, so one function can serve all rows and memoizing them can
   * work.
   */
  onSelect(member: CommunityMemberBean): void;
}

/**
 * Skips rendering while `member` and `onSelect` are the same objects as before, which matters
 * because each keystroke in the search field renders the screen again. An empty `avatar` stays ""
 * instead of becoming a local file path, and a member without a name is listed by address.
 */
const Row = memo(({ member, onSelect }: RowProps) => (
  <MemberRow
    logoURL={member.avatar && getAbsoluePathForFilePath(retrieveUserAvatarLocalFilePath(member.userId))}
    title={member.name || member.userId}
    followerCount={member.role}
    localUserAvatar={{ userJid: member.userId, originalAvatarURL: member.avatar }}
    onSelect={() => onSelect(member)}
  />
));

export function CommunityMembers({ route }: ScreenProps<"CommunityMembers">) {
  // The whole community is handed over, not just its id, because the menu on a member depends on
  // the user's own role in it.
  const { list, searchKey, setSearchKey, select } = useCommunityMembers(route.params.community);
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        goBack={NavigationService.goBack}
        headerTitleContainerStyle={styles.search}
        sideContainer={styles.side}
        centerHeaderView={
          <SearchField
            value={searchKey}
            placeholder={`${translate("Search")} ${translate("Followers")}`}
            onChangeText={setSearchKey}
          />
        }
      >
        <PagedList
          testID="community-members"
          list={list}
          renderItem={(member) => <Row member={member} onSelect={select} />}
          skeleton={<ListRowPlaceholder />}
          onEndReachedThreshold={1}
          initialNumToRender={5}
          maxToRenderPerBatch={7}
          contentContainerStyle={list.isLoaded && styles.list}
        />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  search: { alignItems: "stretch" },
  side: { minWidth: normalizePixel(20) },
  list: { paddingHorizontal: normalizePixel(20) },
});
