export const Images: Record<string, any> = { icon_navBtn: { nav_back: {} } };
