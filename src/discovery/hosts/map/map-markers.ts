/*
 * Turns venues into what the map draws: marker options, the order of the legend, and the grouping
 * and look of clusters. The functions keep no state, and venues with missing data get fallbacks
 * instead of errors.
 */
import { Cluster, GridAlgorithm, Renderer } from '@googlemaps/markerclusterer';
import { HostItem } from '../../../store/model/host';

const FOLDER = 'assets/images/map/';
export const PIN = `${FOLDER}pin.png`;

/**
 * An empty markerLabel falls through to the first letter of the name: no label and the name
 * "Opera" give "O". Without a name the result is an empty string.
 */
export const labelOf = ({ hostBasicInfo }: HostItem): string =>
  hostBasicInfo?.markerLabel || (hostBasicInfo?.name ?? '').charAt(0);

/** Venues without a place have no marker. */
export function toMarker(
  host: HostItem,
  fontFamily?: string,
): google.maps.MarkerOptions | undefined {
  const { latitude: lat, longitude: lng } = host.hostDetails ?? {};
  // A coordinate of 0 counts as missing too.
  if (!lat || !lng) return undefined;
  return {
    position: { lat, lng },
    title: host.hostBasicInfo?.name,
    icon: `${FOLDER}marker.png`,
    label: {
      text: labelOf(host),
      color: '#ffffff',
      fontFamily,
      fontWeight: '900',
      fontSize: '28px',
    },
  };
}

/** By their labels; those without one come last. */
export function byLabel(hosts: readonly HostItem[]): HostItem[] {
  // Uses markerLabel alone, without the fallback to the name that labelOf() has.
  const keyOf = ({ hostBasicInfo }: HostItem) => hostBasicInfo?.markerLabel?.toLowerCase() ?? '';
  return [...hosts].sort((one, other) => {
    const [a, b] = [keyOf(one), keyOf(other)];
    // The first difference puts empty keys last: '' against 'a' gives 1 - 0 = 1. If both or
    // neither are empty it is 0, and the alphabet decides. Sorting a copy leaves the caller's
    // array as it was.
    return Number(!a) - Number(!b) || a.localeCompare(b);
  });
}

export const createGrid = () => new GridAlgorithm({ gridSize: 35 });

/** Draws venues that lie close together as one picture, without their number. */
export const clusterRenderer = (picture = 'cluster.png'): Renderer => ({
  // google.maps is touched only when a cluster is drawn. The page creates this renderer before the
  // map script has loaded, so reading it any earlier would throw.
  render: ({ count, position }: Cluster) =>
    new google.maps.Marker({
      position,
      icon: { url: FOLDER + picture, scaledSize: new google.maps.Size(50, 50) },
      label: { text: String(count), color: 'transparent' },
    }),
});
