/*
 * Draws an empty view in the shared line separator style.
 */
import { View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";

export const RowSeparator = () => <View style={CommonStyles.lineSeparator} />;
