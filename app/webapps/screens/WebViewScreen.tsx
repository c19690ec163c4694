import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { ImageButton } from "@/components/buttons/ImageButton";
import { PageKeyboardRoom } from "@/components/frames/PageKeyboardRoom";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { textColorOn, useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { validURL } from "@/core/links/validURL";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { type WebAppHandle, WebAppInterface } from "@/webapps/WebAppInterface";
import { offerLinkActions } from "./offerLinkActions";
import { usePageHeader } from "./usePageHeader";

const { COLOR_WHITE, COLOR_PLACEHOLDER_LIGHT_GREY } = Palette.color;

export function WebViewScreen({ route: { params = {} } }: ScreenProps<"WebViewScreen">) {
  const { url = "", headerWithThemeColor } = params;
  const page = useRef<WebAppHandle>(null);
  const { close } = useOwnScreen();
  const themeColor = useThemeColor();
  const { header, callbacks } = usePageHeader(params);
  const backgroundColor = headerWithThemeColor ? themeColor : COLOR_WHITE;
  const iconColor = headerWithThemeColor ? COLOR_WHITE : COLOR_PLACEHOLDER_LIGHT_GREY;

  const titleRow = (
    <View style={styles.titleRow}>
      <View style={styles.chevron}>
        {!header.hidesBack && (
          <IconButton
            icon="chevron-back"
            label={translate("Previous page")}
            size={20}
            color={iconColor}
            onPress={() => page.current?.goWebBack()}
          />
        )}
      </View>
      <AppText
        role="heading"
        font="semiBold"
        size={18}
        color={textColorOn(backgroundColor)}
        centered
        numberOfLines={2}
        style={styles.title}
      >
        {header.title}
      </AppText>
      <View style={styles.chevron}>
        {!header.hidesForward && (
          <IconButton
            icon="chevron-forward"
            label={translate("Next page")}
            size={20}
            color={iconColor}
            onPress={() => page.current?.goWebForward()}
          />
        )}
      </View>
    </View>
  );

  return (
    <PageKeyboardRoom>
      <ScreenContainer
        edgeToEdge
        style={{ backgroundColor }}
        containerHeaderStyle={[styles.flat, { backgroundColor }]}
        hideTopBar={header.isHidden}
        hideBackButton={header.hidesClose}
        goBack={NavigationService.goBack}
        backIcon={<Icon name="close" color={iconColor} />}
        backLabel={translate("Close")}
        centerHeaderView={titleRow}
        rightContent={
          validURL(url) &&
          !header.hidesMore && (
            <ImageButton
              imagePath={AppImages.icon_header_more_normal.img}
              label={translate("More options")}
              size={28}
              style={styles.more}
              onPress={() => offerLinkActions(url)}
            />
          )
        }
      >
        <WebAppInterface
          ref={page}
          source={url ? { uri: url } : params.webSource}
          openedByTap
          runLocalQRScan={params.runLocalQRScan}
          currentCommunityId={params.currentCommunityId}
          currentCommunityTitle={params.currentCommunityTitle}
          extraData={params.extraData}
          enableCache={params.enableCache}
          isIgnoreWebBack={params.isIgnoreWebBack}
          themeColor={themeColor}
          onCallbackManualCloseWebview={() => close()}
          {...callbacks}
        />
      </ScreenContainer>
    </PageKeyboardRoom>
  );
}

const styles = StyleSheet.create({
  flat: { boxShadow: "none" },
  titleRow: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    width: ScreenMetrics.screenWidth / 1.8,
  },
  title: { maxWidth: ScreenMetrics.screenWidth / 2.5 },
  chevron: { width: normalizePixel(20) },
  more: { width: normalizePixel(50), alignItems: "center" },
});
