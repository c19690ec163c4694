import { withMovedItem, withoutItem } from "@/posts/composer/itemLists";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { itemActions, pickPictures } from "./itemActions";
import type { SectionTool } from "./ToolBars";
import type { Editor } from "./usePostEditor";

async function newSection(type: SectionTool): Promise<PostContentItem | undefined> {
  if (type === viewType.TEXT) return { type, value: "" };
  if (type === viewType.VIDEO) return { type, value: { url: "" } };
  const [path] = await pickPictures(1);
  return path ? { type, value: [path] } : undefined;
}

/** How an article's sections are added, given their kind, and moved. */
export function sectionActions({ store, finishTyping, setShowsToolBar }: Editor) {
  const changeSections = (next: (sections: PostContentItem[]) => PostContentItem[]) =>
    store.changeList("additionalContent", next);

  return {
    ...itemActions(store, "additionalContent"),

    addEmpty() {
      finishTyping();
      // A second tap that came before the first was drawn finds its section.
      changeSections((sections) =>
        sections.at(-1)?.type === viewType.EMPTY
          ? sections
          : [...sections, store.numbered({ type: viewType.EMPTY, value: "" })],
      );
    },

    /** The new section goes to the end, wherever the empty one stood. */
    async chooseKind(empty: PostContentItem, tool: SectionTool) {
      setShowsToolBar(false);
      finishTyping();
      const section = await newSection(tool);
      if (!section) return;
      changeSections((sections) => {
        const others = withoutItem(sections, empty);
        // An earlier tap has used it up.
        return others.length < sections.length ? [...others, store.numbered(section)] : sections;
      });
    },

    moveProps(section: PostContentItem) {
      const sections = store.get().additionalContent;
      const move = (step: -1 | 1) => () => {
        finishTyping();
        changeSections((latest) => withMovedItem(latest, section, step));
      };
      return {
        isAdditionalContent: true,
        index: sections.indexOf(section),
        isLastItem: section === sections.at(-1),
        onMoveUpAddnContent: move(-1),
        onMoveDownAddnContent: move(1),
      };
    },
  };
}
