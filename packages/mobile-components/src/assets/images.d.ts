/** Pictures that the bundler ships with the app. */
declare module '*.jpg' {
  const image: import('@meridane/core/config/records').ShippedImage;
  export default image;
}
