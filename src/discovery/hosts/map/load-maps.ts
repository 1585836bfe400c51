/** Where the map and all that it loads come from; the page lets in nobody else's scripts. */
const MAP_SCRIPT = 'https://maps.googleapis.com/maps/api/js';
const LOAD_TIMEOUT = 20_000;

interface MapWindow {
  google?: { maps?: { Map?: unknown } };
  /** The map's components look for the clusters there. */
  markerClusterer?: unknown;
  nvMapLoaded?: () => void;
}

/** Loads the map, then what groups its markers. What could not be loaded may be asked for again. */
export async function loadMaps(key: string): Promise<void> {
  const page = window as MapWindow;
  if (!page.google?.maps?.Map) await loadScript(key, page);
  page.markerClusterer ??= await import('@googlemaps/markerclusterer');
}

function loadScript(key: string, page: MapWindow): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    const query = new URLSearchParams({ key, loading: 'async', callback: 'nvMapLoaded' });
    script.src = `${MAP_SCRIPT}?${query}`;
    const fail = () => {
      script.remove();
      reject(new Error('The map could not be loaded'));
    };
    script.onerror = fail;
    const timer = setTimeout(fail, LOAD_TIMEOUT);
    page.nvMapLoaded = () => {
      clearTimeout(timer);
      resolve();
    };
    document.head.append(script);
  });
}
