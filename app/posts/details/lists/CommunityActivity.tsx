import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { AvatarImage } from "@/components/AvatarImage";
import { CommonStyles } from "@/components/CommonStyles";
import { Icon } from "@/components/Icon";
import { IconButton } from "@/components/IconButton";
import { ScreenContainer } from "@/components/ScreenContainer";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostTabs } from "./PostTabs";

/** The member's posts, drafts and favourites in one community. */
export function CommunityActivity({ route }: ScreenProps<"CommunityActivity">) {
  const { cmntInfo, cmntId } = route.params;

  const backIcon = (
    <View style={styles.back}>
      <Icon name="chevron-back" color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />
      <AvatarImage
        size={normalizePixel(26)}
        title={getInitials(cmntInfo?.cmntTitle)}
        source={{ uri: getMediaURL(cmntInfo?.logo) }}
        imageViewStyle={styles.logo}
      />
    </View>
  );

  return (
    <KeyboardAvoidingView behavior="padding" style={CommonStyles.defaultFlex}>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate("My Activity")}
        goBack={NavigationService.goBack}
        backIcon={backIcon}
        sideContainer={styles.side}
        rightContent={
          <IconButton
            icon="add"
            size={28}
            label={translate("Create New Post")}
            onPress={() => NavigationService.navigate("CreatePost", { cmnt: cmntInfo })}
            style={CommonStyles.topBarButton}
          />
        }
      >
        <PostTabs withFavourites cmntInfo={cmntInfo} cmntId={cmntId} />
      </ScreenContainer>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  side: { width: normalizePixel(80) },
  back: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start" },
  logo: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
});
