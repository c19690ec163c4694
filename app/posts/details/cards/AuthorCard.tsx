import type { ReactNode } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { ClippedHtml } from "@/posts/model/ClippedHtml";
import { BylineHeader } from "@/posts/model/card/BylineHeader";
import { CardTitle } from "@/posts/model/card/CardTitle";
import { dateLine } from "@/posts/model/card/dateLine";
import type { PostBean } from "@/posts/model/PostBean";

export interface AuthorCardProps {
  /** After the media split. */
  postInfo: PostBean;
  /** The post's `displayName` by default. */
  creatorDisplayName?: string;
  /** The community path. */
  breadcrumb?: string;
  onPressPost(): void;
  /** Without it there is no menu button. */
  onPressMoreButton?(): void;
}

export interface ReactionPresses {
  onPressActionComment?(): void;
}

interface Parts {
  pinned?: boolean;
  /** Below the texts, from edge to edge. */
  children?: ReactNode;
  footer?: ReactNode;
}

/** The frame of the cards that are headed by their author rather than by their community. */
export function AuthorCard({ postInfo: post, breadcrumb, footer, ...props }: AuthorCardProps & Parts) {
  return (
    <View role="article" style={styles.card}>
      {/* Not one element for screen readers, which would lose the controls inside it. */}
      <Pressable accessible={false} onPress={() => props.onPressPost()}>
        <View style={styles.texts}>
          <BylineHeader
            name={props.creatorDisplayName ?? post.displayName}
            picture={getMediaURL(post.avatar)}
            date={dateLine({ postDate: post.createDt, modifyDate: post.modifyDt })}
            pinned={props.pinned}
            onPressName={props.onPressPost}
            onPressMore={props.onPressMoreButton}
          />
          {breadcrumb ? (
            <AppText size={12} color={Palette.color.COLOR_WARM_GREY} numberOfLines={2}>
              {`${translate("Post in")}: ${breadcrumb}`}
            </AppText>
          ) : null}
          <CardTitle title={post.postTitle} />
          {post.postDesc ? <ClippedHtml html={post.postDesc} /> : null}
        </View>
        {props.children}
        <View style={styles.footer}>{footer}</View>
      </Pressable>
    </View>
  );
}

const inset = normalizePixel(14);

const styles = StyleSheet.create({
  card: { marginBottom: normalizePixel(10), backgroundColor: Palette.color.COLOR_WHITE },
  texts: { gap: normalizePixel(8), paddingHorizontal: inset, paddingTop: inset },
  footer: { flexDirection: "row", gap: normalizePixel(20), minHeight: inset, paddingHorizontal: inset },
});
