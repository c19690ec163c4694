import { useCallback, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { ImageButton } from "@/components/buttons/ImageButton";
import { CommonStyles } from "@/components/CommonStyles";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams, ScreenProps } from "@/navigation/routeParams";
import { PostDetailsBody } from "./PostDetailsBody";
import { usePostDetails } from "./usePostDetails";

/** Opening another post while this screen is up changes only its parameters. That post starts from nothing. */
export function PostDetailsScreen({ route: { params }, navigation }: ScreenProps<"PostDetails">) {
  // A share link's post gets its id only with its answer, and keeps its place when it is opened by that id.
  const [linkedID, setLinkedID] = useState<number>();
  const { postID = linkedID, uuid } = params;
  const noteLinked = useCallback(
    (id: number | undefined) => {
      setLinkedID(id);
      // By which a notification about this post finds it open.
      if (id !== undefined) navigation.setParams({ postID: id });
    },
    [navigation],
  );
  return <PostDetails key={postID === linkedID ? uuid : postID} params={params} onLinkedPost={noteLinked} />;
}

interface PostDetailsProps {
  params: RouteParams["PostDetails"];
  onLinkedPost(postID?: number): void;
}

function PostDetails({ params, onLinkedPost }: PostDetailsProps) {
  const details = usePostDetails(params);
  const { post } = details;
  const { isFavourite } = post;
  useEffect(() => {
    if (params.postID === undefined) onLinkedPost(post.postId);
  }, [params.postID, post.postId, onLinkedPost]);

  const buttons = (
    <View style={CommonStyles.headerRightArea}>
      <ImageButton
        label={translate(isFavourite ? "Remove from favourites" : "Add to favourites")}
        imagePath={AppImages[isFavourite ? "icon_header_bookmark_active" : "icon_header_bookmark_normal"].img}
        disabled={details.isBookmarking}
        onPress={details.pressBookmark}
        style={styles.button}
      />
      {details.loadCount > 0 && (
        <ImageButton
          label={translate("Post options")}
          imagePath={AppImages.icon_header_more_normal.img}
          onPress={details.openMenu}
          style={styles.button}
        />
      )}
    </View>
  );

  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={post.postTitle}
        headerTitleStyle={styles.title}
        goBack={NavigationService.goBack}
        containerHeaderStyle={styles.bar}
        sideContainer={styles.side}
        rightContent={buttons}
      >
        <PostDetailsBody details={details} from={params.from} isAdmin={params.isAdmin} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  bar: { boxShadow: "none" },
  title: { fontSize: normalizePixel(16) },
  side: { width: normalizePixel(100) },
  button: { width: normalizePixel(44), height: normalizePixel(48) },
});
