/** Pictures that the bundler ships with the app. */
declare module '*.png' {
  const image: import('@meridane/core/config/records').ShippedImage;
  export default image;
}

declare module '*.gif' {
  const image: import('@meridane/core/config/records').ShippedImage;
  export default image;
}

declare module '*.jpg' {
  const image: import('@meridane/core/config/records').ShippedImage;
  export default image;
}

/** Only shipped, and read by nobody in the app. */
declare module '*.txt';
