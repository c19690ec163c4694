/*
 * Checks that posts stored as markup or JSON are read into content items, and that items written
 * back give the same stored fields. The table cases feed raw strings to the readers and compare
 * whole item lists, so a dropped or surplus item fails as surely as a wrong one. The writing cases
 * pass through `toStoredItems` first, because the markup and JSON writers take stored names and
 * not local files. Their output is then read as the editor reads it and written a second time,
 * which must change nothing.
 */
import fc from "fast-check";
import { describe, expect, it, vi } from "vitest";
import { getMediaURL, getPostMediaImage } from "@/core/files/mediaURL";
import { processSinglePostListMedia } from "@/posts/model/mediaSplit";
import { mapPostBean, type PostBean } from "@/posts/model/PostBean";
import { imageUri } from "./imageReference";
import { writeJsonForm } from "./jsonForm";
import { getPostWebURLSchemesData } from "./linkTypes";
import { writeMediaMarkup } from "./mediaMarkup";
import { type PostContentItem, type StoredContentItem, viewType } from "./PostContentItem";
import { readAdditionalContent, readEditableContent, readMainContent, toStoredItems } from "./postContent";
import { readSectionMarkup, writeSectionMarkup } from "./sectionMarkup";

const { TEXT, IMAGE, VIDEO, LOCATION, WEB, EMPTY } = viewType;
const address = (name: string) => getMediaURL(name) ?? "";
/**
 * Readers hand out pictures as addresses, not stored names, so `gallery("a.jpg")` expects the
 * address of a.jpg. Names such as "R&D.jpg" are expected as `{ storedName }` instead, and the
 * cases spell those out.
 */
const gallery = (...names: string[]) => ({ type: IMAGE, value: names.map(address) });
const video = (url: string) => ({ type: VIDEO, value: { url } }) as const;
const text = (value: string) => ({ type: TEXT, value }) as const;
/**
 * A place read from `<LOC>` has an empty `uri`, since that markup holds nothing but the two
 * numbers.
 */
const place = { type: LOCATION, value: { latitude: 3.1, longitude: -101, uri: "" } } as const;
/**
 * The second name is all digits to prove that names stay strings: read as a number, 007 would come
 * back as 7.
 */
const imagePrefix = "<IMG><DATA><IMGLIST>a.jpg</IMGLIST></DATA><DATA><IMGLIST>007</IMGLIST></DATA></IMG>";
/**
 * One `<DATA>` for each entry, because the reader takes at most one item from each.
 */
const sections = (...entries: string[]) =>
  `<ADDITIONALMEDIA>${entries.map((entry) => `<DATA>${entry}</DATA>`).join("")}</ADDITIONALMEDIA>`;

describe("the media prefix", () => {
  // Each row holds the stored text, the text left after the cut, and the items read. A closed
  // prefix is cut even when it yields no item: `<LOC>3.1</LOC>Hi` leaves "Hi" and an empty list.
  // Only the start of the text counts, so the same tags in mid-sentence stay, as does an `<IMG>`
  // that is not closed. One prefix is cut at most, which is why `<VID>` after `<LOC>` remains
  // text. White space before the prefix goes, but white space after it is kept.
  it.each<[string, string, unknown[]]>([
    [`${imagePrefix}Hello </IMG> again`, "Hello </IMG> again", [gallery("a.jpg", "007")]],
    ["<IMG></IMG>Hi", "Hi", [gallery()]],
    ["<IMG><DATA><IMGLIST>a.jpg</DATA></IMG>Hi", "Hi", [gallery()]],
    [" \n<LOC>3.1,-101</LOC> Hi", " Hi", [place]],
    [
      "<IMG><DATA><IMGLIST>R&D.jpg</IMGLIST></DATA></IMG>",
      "",
      [{ type: IMAGE, value: [{ storedName: "R&D.jpg" }] }],
    ],
    ["<LOC>3.1</LOC>Hi", "Hi", []],
    ["<LOC>north,south</LOC>Hi", "Hi", []],
    ["<LOC>1e999,-101</LOC>Hi", "Hi", []],
    ["<LOC>3.1,-101</LOC><VID>x</VID>", "<VID>x</VID>", [place]],
    ["<DATA><VID>https://v.test/1</VID></DATA>Hi", "Hi", [video("https://v.test/1")]],
    ["<DATA><VID>https://v.test/?a=1&b=2</VID></DATA>Hi", "Hi", [video("https://v.test/?a=1&b=2")]],
    ['<DATA><VID><a href="x">outer<a>inner</a></a></VID></DATA>', "", [video("inner")]],
    ['<DATA><VID><a href="?c&d">https://v.test/?c&d</a></VID></DATA>', "", [video("https://v.test/?c&d")]],
    ["<DATA><VID><b>bold</b></VID></DATA>Hi", "Hi", []],
    ["<VID>https://v.test/old</VID>Hi", "Hi", [video("https://v.test/old")]],
    ["<VID><a>https://v.test/a</a></VID>Hi", "Hi", [video("https://v.test/a")]],
    ["Use <LOC>1,2</LOC> for places", "Use <LOC>1,2</LOC> for places", []],
    ["<IMG> is a tag", "<IMG> is a tag", []],
  ])("%j", (postDesc, remaining, items) => {
    const split = processSinglePostListMedia(mapPostBean({ postDesc, postDescExtra: null }));
    expect(split.postDesc).toBe(remaining);
    expect(readMainContent(split)).toEqual(items);
    // `readEditableContent` splits again a post that is split already, and must cut nothing more.
    // In the row with `<LOC>` before `<VID>x</VID>`, a second cut would leave "" instead of the
    // `<VID>` text.
    expect(readEditableContent(split).postDescription).toBe(remaining);
  });

  // The card keeps the type id "0070" as stored, while the editor gets the row looked up for it.
  // `showButtonView` has no stored field here and follows from the caption: "Join" gives true, an
  // empty caption would give false.
  it("gives the card a button and the editor a row for the web link fields", () => {
    const post = { webUrl: "https://w.test", webUrlCaption: "Join", webUrlType: "0070" };
    const link = { url: "https://w.test", caption: "Join" };
    expect(readMainContent(post)).toEqual([
      { type: WEB, value: { ...link, type: "0070", showButtonView: true } },
    ]);
    expect(readEditableContent(post).mainContent).toEqual([
      { id: 0, type: WEB, value: { ...link, type: getPostWebURLSchemesData("0070"), showButtonView: true } },
    ]);
  });
});

describe("the JSON form beside the markup forms", () => {
  // Both markup forms are filled in each case, so the result shows which form was read: the two
  // pictures and "old" can come from nowhere but here.
  const markup: PostBean = {
    postDesc: imagePrefix,
    additionalText: sections("<ADDITIONALTXT>old</ADDITIONALTXT>"),
  };
  const fromMarkup = [[gallery("a.jpg", "007")], [text("old")]];
  // Each of these must be skipped by itself. The valid place that follows them in the same array
  // still has to be read.
  const misfits = [
    null,
    7,
    { type: 9 },
    { type: IMAGE, value: "a" },
    { type: TEXT, value: {} },
    { type: WEB, value: {} },
  ];

  // An object replaces both markup forms, even with a list missing: without `mainContent` the main
  // list is empty, not the markup's gallery. A bare array replaces the main content alone, so
  // "old" stays. An empty string, broken JSON, null or a plain string falls back to the markup.
  // Inside an item, repairable values are mended: latitude "1.5" becomes 1.5 and a video given as
  // "v" becomes `{ url: "v" }`. Latitude 91 is out of range and drops the item, but not the list.
  it.each<[string, unknown[][]]>([
    [JSON.stringify({ mainContent: [video("v")], additionalContent: [] }), [[video("v")], []]],
    [JSON.stringify({ additionalContent: [text("new")] }), [[], [text("new")]]],
    [JSON.stringify([{ type: IMAGE, value: ["b.png"] }]), [[gallery("b.png")], [text("old")]]],
    [
      JSON.stringify([
        ...misfits,
        { type: LOCATION, value: { latitude: "1.5", longitude: 2, mapInfo: { city: {} } } },
      ]),
      [[{ type: LOCATION, value: { latitude: 1.5, longitude: 2, mapInfo: {} } }], [text("old")]],
    ],
    [JSON.stringify([{ type: VIDEO, value: "v" }]), [[video("v")], [text("old")]]],
    [JSON.stringify([{ type: LOCATION, value: { latitude: 91, longitude: 2 } }]), [[], [text("old")]]],
    [
      JSON.stringify([
        { type: VIDEO, value: { url: "v", metadata: { image: "blurhash:/LEHV", title: "t" } } },
      ]),
      [[{ type: VIDEO, value: { url: "v", metadata: { image: "", title: "t" } } }], [text("old")]],
    ],
    ["", fromMarkup],
    ["{broken", fromMarkup],
    ["null", fromMarkup],
    ['"text"', fromMarkup],
  ])("%s", (postDescExtra, expected) => {
    const post = { ...markup, postDescExtra };
    expect([readMainContent(post), readAdditionalContent(post)]).toEqual(expected);
  });
});

// The name is encoded for the address alone: the space becomes %20 and "&" becomes %26. In storage
// it stays as it is.
it("draws a picture whose name needs encoding", () => {
  expect(imageUri({ storedName: "my photo&1.jpg" })).toBe(getPostMediaImage("my%20photo%261.jpg"));
});

describe("the section markup", () => {
  // An empty text gives no item. In the first case `&#x21;` passes through `Number("0x21")`, which
  // is 33, the code of "!", while `&lt;` inside CDATA is not decoded. In the second, the bare "&"
  // makes the text ill-formed, so it is kept exactly as written, `&amp;` included. An entity that
  // the post declares itself stays the literal `&a;`. The 50,000 nested tags must end in an empty
  // list, not in a thrown error.
  it.each<[string, unknown[]]>([
    [
      sections(
        "<ADDITIONALVIDEO><a>https://v.test</a></ADDITIONALVIDEO>",
        "<ADDITIONALTXT></ADDITIONALTXT>",
        "<ADDITIONALTXT>12 &#233;&#x21; <b>bold</b><![CDATA[&lt;]]></ADDITIONALTXT>",
        "<ADDITIONALIMG>bad name</ADDITIONALIMG>",
        "<ADDITIONALIMG>c.jpg</ADDITIONALIMG>",
      ),
      [
        video("https://v.test"),
        text("12 é! <b>bold</b>&lt;"),
        { type: IMAGE, value: [{ storedName: "bad name" }] },
        gallery("c.jpg"),
      ],
    ],
    [
      sections(
        "<ADDITIONALTXT>R&D <3 &amp;</ADDITIONALTXT>",
        "<ADDITIONALVIDEO>https://v.test/?a=1&b=2</ADDITIONALVIDEO>",
      ),
      [text("R&D <3 &amp;"), video("https://v.test/?a=1&b=2")],
    ],
    [sections("<ADDITIONALTXT>a & b</DATA>"), []],
    [`<!DOCTYPE x [<!ENTITY a "boom">]>${sections("<ADDITIONALTXT>&a;</ADDITIONALTXT>")}`, [text("&a;")]],
    [sections(`${"<a>".repeat(50_000)}${"</a>".repeat(50_000)}`), []],
  ])("case %#", (additionalText, expected) => {
    expect(readAdditionalContent({ additionalText })).toEqual(expected);
  });

  it("writes nothing that XML forbids", () => {
    expect(writeSectionMarkup([text("a\u0000\b\t\n\u001f\ud83d\uffff\ufffe😀é")])).toBe(
      sections("<ADDITIONALTXT>a\t\n😀é</ADDITIONALTXT>"),
    );
  });

  it("reads back any text that it wrote", () => {
    // Pieces that could end a tag, pass for an escape or be trimmed or parsed away. A typed
    // `&amp;` has to be written as `&amp;amp;` to come back unchanged. `minLength` is 1 because an
    // empty text is not read back as an item.
    const pieces = fc.constantFrom("&", "<", ">", "&amp;", "</DATA>", "]]>", " ", "\n", "0", "é", "😀");
    fc.assert(
      fc.property(fc.string({ unit: pieces, minLength: 1 }), (written) => {
        const items = [text(written), video(written)];
        expect(readSectionMarkup(writeSectionMarkup(items))).toEqual(items);
      }),
    );
  });
});

describe("writing", () => {
  // Editor items hold the whole type row, of which the markup form stores just the id.
  // `showButtonView` is left out on purpose of the JSON case below, which expects it to be written
  // as false.
  const link = {
    type: WEB,
    value: { url: "https://w.test", caption: "", type: getPostWebURLSchemesData("0000") },
  } as const;

  // Runs the steps of a save: uploads first, then both forms from the same stored items, so that
  // they agree. The result has the field names of a `PostBean` and can go straight back into
  // `readEditableContent`.
  async function write(
    main: PostContentItem[],
    additional: PostContentItem[],
    upload: (file: string) => Promise<string>,
  ) {
    const [storedMain, stored] = [await toStoredItems(main, upload), await toStoredItems(additional, upload)];
    const { desc, webUrl, webUrlType } = writeMediaMarkup(storedMain, "Hi");
    const additionalText = writeSectionMarkup(stored);
    return {
      postDesc: desc,
      webUrl,
      webUrlType,
      additionalText,
      postDescExtra: writeJsonForm(storedMain, stored),
    };
  }

  it("stores a mixed post, and stores it the same way after an untouched edit", async () => {
    const upload = vi.fn(async (file: string) => file.replace("file://", "up-"));
    const post = await write(
      [
        link,
        {
          type: IMAGE,
          value: [address("a.jpg"), "file://b.jpg", { storedName: "odd name" }, { storedName: "" }],
        },
      ],
      [text("R&D"), { type: EMPTY, value: "" }, video("v")],
      upload,
    );
    // The gallery takes the single place for a medium in the markup, so `webUrl` is empty and the
    // link survives in the JSON alone. The picture with an empty name and the `EMPTY` item appear
    // in neither form. `postDescExtra` is compared as a string, so the order of its keys matters
    // too.
    expect(post).toEqual({
      postDesc:
        "<IMG><DATA><IMGLIST>a.jpg</IMGLIST></DATA><DATA><IMGLIST>up-b.jpg</IMGLIST></DATA><DATA><IMGLIST>odd name</IMGLIST></DATA></IMG>Hi",
      webUrl: "",
      webUrlType: "",
      additionalText: sections(
        "<ADDITIONALTXT>R&amp;D</ADDITIONALTXT>",
        "<ADDITIONALVIDEO>v</ADDITIONALVIDEO>",
      ),
      postDescExtra:
        '{"mainContent":[{"value":{"url":"https://w.test","caption":"","type":{"id":"0000","name":"Website URL","icon":1},"showButtonView":false},"type":4},' +
        '{"value":["a.jpg","up-b.jpg","odd name"],"type":1}],"additionalContent":[{"value":"R&D","type":0},{"value":{"url":"v"},"type":2}]}',
    });

    const { mainContent, additionalContent } = readEditableContent(post);
    // Numbering runs on from the main content: link and gallery take 0 and 1, so the two sections
    // get 2 and 3.
    expect(additionalContent.map(({ id }) => id)).toEqual([2, 3]);
    expect(await write(mainContent, additionalContent, upload)).toEqual(post);
    // One call over both writes: the second finds the picture already stored and must not upload
    // it again.
    expect(upload).toHaveBeenCalledOnce();
  });

  it("keeps a link type that only another build knows", async () => {
    const row = { id: "0200", name: "Slides", icon: 41, urlScheme: "slides:" };
    const entry = { value: { url: "u", caption: "", type: row, showButtonView: false }, type: WEB };
    // An editing round trip without changes. The JSON form returns the whole row, but `webUrlType`
    // returns just `{ id: "0200" }`, and that id alone must be enough to write the field again.
    const save = (post: PostBean) => write(readEditableContent(post).mainContent, [], vi.fn());
    const postDescExtra = JSON.stringify({ mainContent: [entry], additionalContent: [] });
    expect(await save({ postDescExtra })).toMatchObject({ postDescExtra });
    expect(await save({ webUrl: "u", webUrlType: "0200" })).toMatchObject({ webUrlType: "0200" });
  });

  // The video wins over the link, and the link over the place, whatever their order in the list. A
  // video without a url does not count, so the link takes its turn. `toMatchObject` checks the
  // named fields and ignores the rest.
  it.each<[StoredContentItem[], object]>([
    [[place, link, video("v")], { desc: "<DATA><VID>v</VID></DATA>Hi", webUrl: "", webUrlThumbnail: 0 }],
    [
      [place, link, video("")],
      { desc: "Hi", webUrl: "https://w.test", webUrlType: "0000", webUrlThumbnail: 1 },
    ],
    [[place], { desc: "<LOC>3.1,-101</LOC>Hi" }],
    [[], { desc: "Hi" }],
  ])("chooses the one medium of the markup form, case %#", (main, expected) => {
    expect(writeMediaMarkup(main, "Hi")).toMatchObject(expected);
  });
});
