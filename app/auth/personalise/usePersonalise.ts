import { useState } from "react";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Palette } from "@/core/look/Palette";
import { choosePicture, chosenPictureUri, type PictureChoice } from "@/core/media/choosePicture";
import type { RouteParams } from "@/navigation/routeParams";
import { submitPersonalisation } from "./submitPersonalisation";
import { arrangeThemes, type ThemeOption } from "./themeOptions";

export function usePersonalise({ getUserProfile, getSetting }: RouteParams["PersonaliseAcc"]) {
  const themeColor = useThemeColor();
  const [{ themes, selected: preselected }] = useState(() => arrangeThemes(getUserProfile, getSetting));
  const [tapped, selectTheme] = useState<ThemeOption>();
  const [name, setName] = useState("");
  const [avatar, setAvatar] = useState<PictureChoice>();
  const selected = tapped ?? preselected;

  async function chooseAvatar() {
    const choice = await choosePicture("Select Avatar");
    if (choice) setAvatar(choice);
  }

  return {
    name,
    setName,
    avatarUri: chosenPictureUri(avatar),
    chooseAvatar,
    showsThemes: Boolean(getUserProfile?.showThemeOption),
    themes,
    selected,
    selectTheme,
    accent: tapped ? tapped.color1 || Palette.color.COLOR_ZARNEL_APRICOT : themeColor,
    next: () => submitPersonalisation(name, avatar, selected),
  };
}
