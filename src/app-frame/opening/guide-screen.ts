/** The address of a guide, and of one of its steps. */
export const guideScreen = (slug: string, step?: string) => ({
  pathname: "/guides/[slug]" as const,
  params: step ? { slug, step } : { slug },
});
