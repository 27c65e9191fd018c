/** What the maker has registered elsewhere; without its account a service is not offered. */
const { VITE_WECHAT_APP_ID, VITE_WECHAT_LINK_DOMAIN, VITE_WECHAT_PROFILE_URL, VITE_MAP_KEY, VITE_APPLE_SIGN_IN } = import.meta
  .env as Record<string, string | undefined>

export const accounts = {
  wechat: VITE_WECHAT_APP_ID ?? '',
  /** The domain by which WeChat comes back to an iPhone. */
  wechatLinks: VITE_WECHAT_LINK_DOMAIN ?? '',
  /** The maker's server that turns WeChat's one-time code into a profile. */
  wechatProfile: VITE_WECHAT_PROFILE_URL ?? '',
  map: VITE_MAP_KEY ?? '',
  /** Apple knows the app only by its team. */
  apple: Boolean(VITE_APPLE_SIGN_IN),
}
