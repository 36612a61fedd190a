export interface Position {
  latitude: number
  longitude: number
  accuracy?: number
}

/** The phone's position in GCJ-02; rejects when it is refused or cannot be had. */
export async function getPosition(): Promise<Position> {
  const [{ default: gcoord }, { coords }] = await Promise.all([
    import('gcoord'),
    new Promise<GeolocationPosition>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: 10_000 }),
    ),
  ])
  const [longitude, latitude] = gcoord.transform(
    [coords.longitude, coords.latitude],
    gcoord.WGS84,
    gcoord.GCJ02,
  )
  return { latitude, longitude, accuracy: coords.accuracy }
}
