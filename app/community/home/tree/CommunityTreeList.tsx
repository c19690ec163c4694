/*
 * Shows a tree of communities as one flat list in which a top-level row and its open descendants
 * look like a single card. The expanded state and the tree go through `visibleNodes`, which gives
 * the rows to draw, and each row reports taps, toggles and its more button back to handlers here.
 * Taps go to the caller and, in selection mode, also move the selection. The more button opens an
 * action sheet whose choice is passed on to the caller.
 */
import { useCallback, useMemo, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { showActionSheet } from "@/core/actionSheet";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { CommunityTreeRow, type TreeRowLook } from "./CommunityTreeRow";
import { type CmntRoleType, type RowSheetEntry, rowSheetOf } from "./rowSheet";
import { type TreeNode, visibleNodes } from "./treeNodes";

export interface CommunitySelection {
  content: CommunityItem;
  /** The titles from the top down, joined by "/". */
  path: string;
}

interface CommunityTreeListProps extends TreeRowLook {
  /**
   * A missing list is treated as an empty one and shows the text for no entries.
   */
  communityList?: readonly CommunityItem[];
  /**
   * Called in selection mode as well, before `onCommunitySelect`.
   */
  onCommunityPress?(community: CommunityItem): void;
  /** The tree acts on no entry itself. */
  handleCmntAction?(type: CmntRoleType | undefined, entry: RowSheetEntry, community: CommunityItem): void;
  /** A tap then selects a row, and a second tap lets it go. */
  enableSelection?: boolean;
  /**
   * Gets undefined when a second tap lets the selected row go.
   */
  onCommunitySelect?(selection: CommunitySelection | undefined): void;
  /** Counts only with `enableSelection`. */
  itemDisabled?(community: CommunityItem): boolean;
  /** When given, how all rows start, in place of what the user last left them as. */
  expandMultiple?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Added to the card around each row, outside selection mode. */
  accordionStyle?: StyleProp<ViewStyle>;
}

export function CommunityTreeList({
  communityList,
  onCommunityPress,
  handleCmntAction,
  enableSelection,
  onCommunitySelect,
  itemDisabled,
  expandMultiple,
  containerStyle,
  accordionStyle,
  ...look
}: CommunityTreeListProps) {
  // Kept as a whole community but compared by `cmntId`, so the highlight survives a reload that
  // brings new objects.
  const [selected, setSelected] = useState<CommunityItem>();
  // Remembered by position, and apart for each way of starting, so that a search leaves the browsed tree alone.
  const [toggled, setToggled] = useState<Record<string, boolean>>({});
  // A stored choice wins over the starting state. With `expandMultiple` true an untouched row is
  // open, and closing it stores false under "true " plus its position; the entry under "undefined
  // " plus the same position stays as it was. The `??` matters here, because `||` would reopen a
  // row that the user closed.
  const nodes = useMemo(
    () =>
      visibleNodes(
        communityList ?? [],
        (position) => toggled[`${expandMultiple} ${position}`] ?? Boolean(expandMultiple),
      ),
    [communityList, toggled, expandMultiple],
  );
  // Stores the opposite of what the row showed, since an untouched row has no stored value to
  // flip. The updater form keeps `toggled` out of the dependencies, so the function stays the same
  // while rows open and close.
  const toggle = useCallback(
    ({ position, isExpanded }: TreeNode) =>
      setToggled((rows) => ({ ...rows, [`${expandMultiple} ${position}`]: !isExpanded })),
    [expandMultiple],
  );

  const press = useCallback(
    ({ community, path }: TreeNode) => {
      onCommunityPress?.(community);
      if (!enableSelection) return;
      // One row at most is selected. Tapping community 7 and then 8 moves the selection to 8, and
      // tapping 8 again clears it. The check on `selected` comes first so that a row without an id
      // does not match when nothing is selected.
      const next = selected && selected.cmntId === community.cmntId ? undefined : community;
      setSelected(next);
      onCommunitySelect?.(next && { content: next, path });
    },
    [onCommunityPress, enableSelection, selected, onCommunitySelect],
  );

  const showSheet = useCallback(
    ({ community }: TreeNode) => {
      const { type, title, entries } = rowSheetOf(community);
      // Ties each button to the sheet's type and the row's community. The caller gets the
      // untranslated entry, and dismissing the sheet reaches it as "Cancel".
      const choose = (entry: RowSheetEntry) => () => handleCmntAction?.(type, entry, community);
      showActionSheet({
        title: title && translate(title),
        options: entries.map((entry) => ({
          text: translate(entry),
          destructive: entry === "Delete Community",
          onPress: choose(entry),
        })),
        onCancel: choose("Cancel"),
      });
    },
    [handleCmntAction],
  );

  function renderNode({ item: node, index }: { item: TreeNode; index: number }) {
    const isGreyed = Boolean(enableSelection && itemDisabled?.(node.community));
    // A card ends where the next row is top-level or does not exist. For the levels 0, 1, 1, 0 the
    // rows at index 2 and 3 end a card, and those at 0 and 1 do not.
    const endsCard = !nodes[index + 1]?.level;
    // `accordionStyle` comes last so that it can override the card's borders. The row gets a press
    // handler only when a tap has an effect: in selection mode unless it is greyed, otherwise when
    // the caller passed `onCommunityPress`.
    return (
      <View
        style={[
          styles.card,
          node.level === 0 ? styles.cardTop : styles.child,
          endsCard && styles.cardEnd,
          !enableSelection && accordionStyle,
        ]}
      >
        <CommunityTreeRow
          {...look}
          node={node}
          isSelected={selected !== undefined && selected.cmntId === node.community.cmntId}
          isGreyed={isGreyed}
          onPress={(enableSelection ? !isGreyed : onCommunityPress) ? press : undefined}
          onToggle={toggle}
          onMore={showSheet}
        />
      </View>
    );
  }

  // With taps "handled", a row reacts to the first tap while the keyboard is still open from a
  // search, instead of that tap merely closing the keyboard.
  return (
    <BackToTopList
      data={nodes}
      keyExtractor={({ community }) => `SUBCMNTLIST_${community.cmntId}`}
      renderItem={renderNode}
      windowSize={7}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={containerStyle}
      contentContainerStyle={styles.list}
      ListEmptyComponent={
        <AppText centered color={Palette.color.COLOR_WARM_GREY} style={styles.empty}>
          {translate("No list available")}
        </AppText>
      }
    />
  );
}

const radius = normalizePixel(10);
/**
 * Rows carry the side borders, and the top and bottom edges come only from the first and last row
 * of a card, which join into one frame.
 */
const styles = StyleSheet.create({
  list: { paddingVertical: normalizePixel(10) },
  card: {
    borderStartWidth: 1,
    borderEndWidth: 1,
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  cardTop: { borderTopWidth: 1, borderTopLeftRadius: radius, borderTopRightRadius: radius },
  child: { paddingStart: normalizePixel(12), backgroundColor: Palette.color.COLOR_WHITE_FIVE },
  cardEnd: {
    marginBottom: normalizePixel(10),
    borderBottomWidth: 1,
    borderBottomLeftRadius: radius,
    borderBottomRightRadius: radius,
  },
  empty: { marginTop: normalizePixel(20) },
});
