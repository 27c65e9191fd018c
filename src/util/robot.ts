/** These cities have the new chat assistant; the others the older keyword robot. */
export const hasNewRobot = (cityname: string) => ['北京', '上海', '深圳', '广州'].includes(cityname)
