// The floor of the start-up figure: the least that an Expo app can be.
import { registerRootComponent } from "expo";
import { Text } from "react-native";

registerRootComponent(() => <Text role="article">Hello</Text>);
