import { inList, withMovedItem, withoutItem } from "@/posts/composer/itemLists";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { itemActions } from "./itemActions";
import type { SectionTool } from "./ToolBars";
import type { Editor } from "./usePostEditor";

/** How an article's sections are added, given their kind, and moved. */
export function sectionActions(editor: Editor) {
  const { store, finishTyping, setShowsToolBar } = editor;
  const changeSections = (next: (sections: PostContentItem[]) => PostContentItem[]) =>
    store.changeList("additionalContent", next);

  return {
    ...itemActions(editor, "additionalContent"),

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
      function withSection(section: PostContentItem) {
        const added = store.numbered(section);
        return inList("additionalContent", (sections) => {
          const others = withoutItem(sections, empty);
          // An earlier tap has used it up.
          return others.length < sections.length ? [...others, added] : sections;
        });
      }
      if (tool === viewType.IMAGE)
        return editor.addPictures(1, (value) => withSection({ type: tool, value }));
      const section = tool === viewType.TEXT ? { type: tool, value: "" } : { type: tool, value: { url: "" } };
      store.update(withSection(section));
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
