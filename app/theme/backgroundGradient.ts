/** A gradient as a style, written as for a web page: phones know it by another name than browsers. */
export const backgroundGradient = (gradient: string) => ({
  experimental_backgroundImage: gradient,
  backgroundImage: gradient,
})
