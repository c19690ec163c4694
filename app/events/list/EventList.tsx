/*
 * Frames the member's events as a screen of its own, with a way back and a button for a new event
 * that presets no community. The title comes from the route and is undefined without params.
 */
import { StyleSheet } from "react-native";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { AddEventButton } from "./AddEventButton";
import { EventListBody } from "./EventListBody";

export const EventList = ({ route }: ScreenProps<"EventList">) => (
  <ScreenContainer
    edgeToEdge
    headerTitle={route.params?.title}
    goBack={NavigationService.goBack}
    containerHeaderStyle={styles.bar}
    rightContent={<AddEventButton />}
  >
    <EventListBody />
  </ScreenContainer>
);

const styles = StyleSheet.create({ bar: { boxShadow: "none" } });
