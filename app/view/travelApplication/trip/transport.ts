import { cityCode, cityName, type EditedTrip, type TrafficTool, type TripItem } from './trips';

/** What the transport of a trip depends on; nothing until all of it is known. */
export function transportQuestion({ employees, startCity, endCity }: TripItem) {
  if (!employees.length || !cityName(startCity) || !cityName(endCity)) return undefined;
  return {
    usersID: employees.map(({ code, id }) => code || id),
    startCityCode: cityCode(startCity),
    endCityCode: cityCode(endCity),
  };
}

const named = <T extends { code: string; name: string }>(entry: T | undefined) => ({
  code: entry?.code ?? '',
  name: entry?.name ?? '',
});

/** The trip with a chosen transport and berth; without a berth there is none to choose. */
export function withTransport(trip: EditedTrip, [toolName, berthName]: readonly unknown[]): EditedTrip {
  const tool = trip.trafficToolsData.find(({ name }) => name === toolName);
  if (!tool) return trip;
  const berth = tool.berths?.find(({ name }) => name === berthName);
  return { ...trip, item: { ...trip.item, transportation: named(tool), shippingSpace: named(berth) } };
}

/** The trip with what its travellers may take, and the usual one of it chosen. Where there is nothing, it can be asked again. */
export function withTools(trip: EditedTrip, tools: TrafficTool[], toolsFor: string): EditedTrip {
  const usual = tools.find(({ name }) => name === '飞机' || name === '高铁') ?? tools[0];
  const item = { ...trip.item, transportation: named(undefined), shippingSpace: named(undefined) };
  return withTransport(
    { ...trip, item, trafficToolsData: tools, toolsFor: tools.length ? toolsFor : undefined },
    [usual?.name, usual?.berths?.[0]?.name],
  );
}
