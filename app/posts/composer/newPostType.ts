/** The values are also what the editor shows, in every language. */
export const newPostType = { SHORT_POST: "Short Post", ARTICLE_POST: "Article Post" } as const;

export type NewPostType = (typeof newPostType)[keyof typeof newPostType];

export const isArticle = (postType: NewPostType | undefined) => postType === newPostType.ARTICLE_POST;
