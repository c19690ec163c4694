import { useState } from "react";
import { useThemeColor } from "@/components/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { openImageCropper } from "@/core/media/photoEditing";
import { openImagePicker } from "@/core/media/pickMedia";
import type { RouteParams } from "@/navigation/routeParams";
import { submitPersonalisation } from "./submitPersonalisation";
import { arrangeThemes, type ThemeOption } from "./themeOptions";

export function usePersonalise({ getUserProfile, getSetting }: RouteParams["PersonaliseAcc"]) {
  const themeColor = useThemeColor();
  const [{ themes, selected: preselected }] = useState(() => arrangeThemes(getUserProfile, getSetting));
  const [tapped, selectTheme] = useState<ThemeOption>();
  const [name, setName] = useState("");
  const [avatarPath, setAvatarPath] = useState("");
  const selected = tapped ?? preselected;

  async function chooseAvatar() {
    const deleteLabel = translate("Delete Photo...");
    const picked = await openImagePicker({
      title: translate("Select Avatar"),
      sources: { camera: true, photo: true },
      extraLabels: [deleteLabel],
      onOtherChoice: (label) => label === deleteLabel && setAvatarPath(""),
    });
    const cropped = picked && (await openImageCropper(picked.path));
    if (cropped) setAvatarPath(cropped.path);
  }

  return {
    name,
    setName,
    avatarPath,
    chooseAvatar,
    showsThemes: Boolean(getUserProfile?.showThemeOption),
    themes,
    selected,
    selectTheme,
    accent: tapped ? tapped.color1 || Palette.color.COLOR_ZARNEL_APRICOT : themeColor,
    next: () => submitPersonalisation(name, avatarPath, selected),
  };
}
