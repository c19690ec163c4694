import { Fragment, memo } from "react";
import { StyleSheet, View } from "react-native";
import { finishSignUp } from "@/auth/handOff";
import { ClosingStepFrame } from "@/auth/views/ClosingStepFrame";
import { ProductName } from "@/auth/views/ProductName";
import { Prompt } from "@/auth/views/Prompt";
import type { SuggestedCommunityGroup } from "@/community/discovery/api";
import { CommunityListRow } from "@/community/discovery/CommunityListRow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate } from "@/components/frames/RecordGate";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { ScreenProps } from "@/navigation/routeParams";
import { useSuggestedCommunities } from "./useSuggestedCommunities";

export function SuggestedStepScreen({ route }: ScreenProps<"PreLoginSuggestedCmntList">) {
  const { state, follow } = useSuggestedCommunities();
  return (
    <ClosingStepFrame params={route.params} mainButton={<LaunchButton />}>
      <View style={styles.titles}>
        <Prompt size={22}>{translate("Here are some communities you might be interested")}</Prompt>
        <Prompt detail size={13}>
          {translate("Follow the communities that interest you")}
        </Prompt>
      </View>
      <RecordGate state={state} skeleton={<PageSpinner />}>
        {(groups) => (
          <BackToTopList
            data={groups}
            keyExtractor={({ categoryId }, index) => String(categoryId ?? index)}
            renderItem={({ item }) => <CategorySection group={item} onFollow={follow} />}
            ItemSeparatorComponent={SectionSeparator}
            showsVerticalScrollIndicator={false}
          />
        )}
      </RecordGate>
    </ClosingStepFrame>
  );
}

const SectionSeparator = () => <View style={CommonStyles.bigSectionSeparator} />;

interface CategorySectionProps {
  group: SuggestedCommunityGroup;
  onFollow(community: CommunityItem): void;
}

const CategorySection = memo(function CategorySection({ group, onFollow }: CategorySectionProps) {
  return (
    <View style={styles.section}>
      <AppText role="heading" font="bold" size={18} style={styles.category}>
        {group.categoryName}
      </AppText>
      {group.communities.map((community, index) => (
        <Fragment key={community.cmntId}>
          {index > 0 && <View style={CommonStyles.lineSeparator} />}
          <CommunityListRow dataItem={community} onPressFollowButton={onFollow} />
        </Fragment>
      ))}
    </View>
  );
});

function LaunchButton() {
  const color = useThemeColor();
  return (
    <Touchable
      onPress={finishSignUp}
      style={[CommonStyles.button, { backgroundColor: color, borderColor: color }]}
    >
      <AppText font="bold" color={Palette.color.COLOR_BLACK}>
        {translate("Launch ")}
        <ProductName />
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  titles: { paddingHorizontal: normalizePixel(24), paddingBottom: normalizePixel(16) },
  section: { paddingHorizontal: normalizePixel(24), backgroundColor: Palette.color.COLOR_WHITE },
  category: { paddingTop: normalizePixel(16) },
});
