export const submitPath = () => {}
