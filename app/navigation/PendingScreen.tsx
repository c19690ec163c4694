import { ScreenContainer } from "@/components/ScreenContainer";
import { NavigationService } from "./NavigationService";

interface Props {
  route: { name: string };
  navigation: { canGoBack(): boolean };
}

/** Stands in for a route whose screen is not built yet. */
export function PendingScreen({ route, navigation }: Props) {
  return (
    <ScreenContainer
      headerTitle={route.name}
      goBack={navigation.canGoBack() ? NavigationService.goBack : undefined}
    />
  );
}
