/*
 * Shows the member's own post lists for one community, under a header with a back button and a
 * button that starts a new post. The community comes from the route and goes unchanged to
 * PostTabs, which hands it to each list.
 */
import { View } from "react-native";
import { communityBackButton } from "@/community/model/widgets/communityBackButton";
import { HeaderButton } from "@/components/buttons/HeaderButton";
import { CommonStyles } from "@/components/CommonStyles";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostTabs } from "./PostTabs";

/** The member's posts, drafts and favourites in one community. */
export function CommunityActivity({ route }: ScreenProps<"CommunityActivity">) {
  // MyFavPostList falls back on cmntId when cmntInfo is missing, so both are passed down.
  const { cmntInfo, cmntId } = route.params;

  // communityBackButton is spread after goBack, so a goBack among its props would win over the
  // plain one; swapping the two would reverse that.
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate("My Activity")}
        goBack={NavigationService.goBack}
        {...communityBackButton(cmntInfo)}
        rightContent={
          <View style={CommonStyles.headerEnd}>
            <HeaderButton
              icon="add"
              label={translate("Create New Post")}
              onPress={() => NavigationService.push("CreatePost", { cmnt: cmntInfo })}
            />
          </View>
        }
      >
        <PostTabs withFavourites cmntInfo={cmntInfo} cmntId={cmntId} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}
