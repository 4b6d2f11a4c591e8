export interface Size {
  readonly width: number;
  readonly height: number;
}

/** Upright a picture takes the page's width, however long that makes it; on its side the page shows all of it. */
export function imageSize(picture: Size, area: Size, isPortrait: boolean, isLarge: boolean): Size {
  if (!isPortrait && isLarge) return area;
  const ratio = picture.width / picture.height;
  const width = isPortrait ? area.width : Math.min(area.width, area.height * ratio);
  return { width: Math.round(width), height: Math.round(width / ratio) };
}
