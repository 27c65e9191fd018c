/** Our accounts with other companies, see `.env.phone`. A service without its account isn't offered. */
const { VITE_WECHAT_APP_ID, VITE_WECHAT_LINK_DOMAIN, VITE_WECHAT_PROFILE_URL, VITE_MAP_KEY, VITE_APPLE_SIGN_IN } = import.meta
  .env as Record<string, string | undefined>

export const accounts = {
  wechat: VITE_WECHAT_APP_ID ?? '',
  /** On an iPhone, WeChat returns to the app by a link with this domain. */
  wechatLinks: VITE_WECHAT_LINK_DOMAIN ?? '',
  /** Our server that gives the user's profile for a one-time code of WeChat. */
  wechatProfile: VITE_WECHAT_PROFILE_URL ?? '',
  map: VITE_MAP_KEY ?? '',
  /** The sign-in with Apple needs an app that a team has signed. */
  apple: Boolean(VITE_APPLE_SIGN_IN),
}
