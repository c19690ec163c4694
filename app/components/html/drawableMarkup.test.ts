/*
 * Pins down the exact markup that `drawableMarkup` gives for members' texts. The tables go from
 * markup that must come through unchanged, over signs and tag names that were merely typed, to
 * pasted pages and input beyond the limits. The last test counts tags where the output would be
 * too long to write out.
 */
import { expect, it } from "vitest";
import { drawableMarkup } from "./drawableMarkup";

/**
 * The parser decodes `&amp;` in the address and `openingTag` writes it again, so the result equals
 * the input.
 */
const PHOTO = '<img src="https://example.com/a.png?b=1&amp;c=2" width="60" alt="A dog">';

// Equality also fixes the form of the output: double quotes, `style` after the other attributes
// and no blanks within it.
it.each([
  '<b>bold</b>, <span style="color:#0a5;font-size:18px">green</span> and &amp;<br>a new line',
  `<ul><li>one</li></ul><ol start="3"><li>three</li></ol>${PHOTO}`,
  '<a href="https://example.com/">link</a> in <code>code</code>',
])("keeps ordinary markup: %s", (markup) => expect(drawableMarkup(markup)).toBe(markup));

// A bracket that opens no tag of ours becomes `&lt;`, while `>` stays as it is. The row with
// `&region` and `&section` is there because HTML also reads `&reg` and `&sect` without a semicolon
// as signs.
it.each([
  ["Works when a<b and not otherwise", "Works when a&lt;b and not otherwise"],
  ["if a<b and c>d", "if a&lt;b and c>d"],
  ["Write to <info@example.com>", "Write to &lt;info@example.com>"],
  ["List<Constructor>, <script>x</script>", "List&lt;Constructor>, &lt;script>x&lt;/script>"],
  ["enter the <code> at the door", "enter the &lt;code> at the door"],
  ["?a=1&region=my&currency=MYR&section=4", "?a=1&amp;region=my&amp;currency=MYR&amp;section=4"],
  ["type <s>, <m> or <l>", "type &lt;s>, &lt;m> or &lt;l>"],
  ["right before </body>", "right before &lt;/body>"],
  ["Start with <!DOCTYPE html> and <html>", "Start with &lt;!DOCTYPE html> and &lt;html>"],
  ['Start with <?xml version="1.0"?>', 'Start with &lt;?xml version="1.0"?>'],
  ["between <style> and </style>", "between &lt;style> and &lt;/style>"],
  ["<font color=red>here</font><center>there</center>", "<span>here</span><div>there</div>"],
])("loses no word of %s", (text, markup) => expect(drawableMarkup(text)).toBe(markup));

// Styles and scripts go together with their content, other unknown tags go without their words,
// and elements left open get their closing tag. `wbr` is void and gets none.
it.each([
  [
    "<!--[if mso]><xml><w:View>Normal</w:View></xml><![endif]--><style>p {margin: 0}</style><p class=Mso>Hi<o:p></o:p>",
    "<p>Hi</p>",
  ],
  ['<body lang=EN><td nowrap valign=top>a<script src="//b.c/d.js">e()</script></body>', "<td>a</td>"],
  [
    '<?xml version="1.0"?><!DOCTYPE html><HTML><?xml:namespace prefix = o /><BODY><P>one<P>two<UL><LI>a<LI>b</UL></BODY></HTML>',
    "<p>one</p><p>two</p><ul><li>a</li><li>b</li></ul>",
  ],
  ['<!DOCTYPE html><html lang="en"><p>cut off', "<p>cut off</p>"],
  ['<a href="http://a.b"class="c" download>a</a> <label>b</label><wbr>', '<a href="http://a.b">a</a> b<wbr>'],
])("shows no tag of a pasted page or document (%#)", (text, markup) => {
  expect(drawableMarkup(text)).toBe(markup);
});

// In the second row 0px and .1em, which is 1.4 pixels, are below the smallest size of 6, and 900px
// is above the largest of 32, so only the colour stays. The long colour exceeds the 100 characters
// of a declaration and is dropped before a pattern runs on it. Of the nested lists four levels
// remain.
it.each([
  ["<b style=font_size:0>x", "<b>x</b>"],
  ["<b style='font-size:0px; font-size:.1em; font-size:900px; Color: Red'>x", '<b style="color:red">x</b>'],
  [`<b style="color:rgb(${"1".repeat(100_000)})">x`, "<b>x</b>"],
  ["<p id=constructor class=constructor onclick=run()>x", "<p>x</p>"],
  ["<ol start=1e999><li>x", "<ol><li>x</li></ol>"],
  ["<img src=file:///a.png alt='A dog'>", "A dog"],
  ["<img src=http://a.b/c width=1 height=9999999>", '<img src="http://a.b/c" width="1">'],
  [`${"<ul>".repeat(1_000)}${"</ul>".repeat(1_000)}`, `${"<ul>".repeat(4)}${"</ul>".repeat(4)}`],
])("leaves out what could harm (%#)", (text, markup) => expect(drawableMarkup(text)).toBe(markup));

it("bounds the depth and the number of tags, and keeps their text", () => {
  const count = (text: string) => drawableMarkup(text).match(/<b>/g)?.length;
  // All the first 800 tags are opening ones here, and the depth limit lets 30 of them through.
  expect(count(`${"<b>".repeat(1_000)}x${"</b>".repeat(1_000)}`)).toBe(30);
  // Closing tags count towards the 800, which leaves 400 pairs.
  expect(count("<b>x</b>".repeat(10_000))).toBe(400);
  expect(drawableMarkup("<b>x</b>".repeat(10_000)).match(/x/g)).toHaveLength(10_000);
});
