export const detectVersion = async (_popup = false, _refresh = false) => {}
