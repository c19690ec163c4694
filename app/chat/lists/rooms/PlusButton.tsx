/*
 * Draws an "add" icon button in the top-bar style; the caller supplies its label and what a press
 * does.
 */
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { Palette } from "@/core/look/Palette";

export const PlusButton = (props: { label: string; onPress(): void }) => (
  <IconButton
    {...props}
    icon="add"
    size={25}
    color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
    style={CommonStyles.topBarButton}
  />
);
