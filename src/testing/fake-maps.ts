// The map provider's script in small: flat, and drawn with plain buttons. One degree is 1000 px.

type Listener = (event?: unknown) => void;
/**
 * Shared by the map and the overlay projection, so 0.05 degrees are 50 px in both.
 */
const SCALE = 1000;

class Emitter {
  /**
   * Pairs rather than a map by name, so several listeners for one name all run, in the order they
   * were added.
   */
  private readonly listeners: [string, Listener][] = [];

  addListener(name: string, listener: Listener) {
    this.listeners.push([name, listener]);
    return { remove: () => undefined };
  }

  emit(name: string): void {
    // Listeners are called without an event. The filter makes a new array first, so one added
    // during the round has to wait for the next.
    this.listeners.filter(([known]) => known === name).forEach(([, listener]) => listener());
  }
}

class LatLng {
  private readonly latitude: number;
  private readonly longitude: number;

  constructor(place: LatLng | google.maps.LatLngLiteral) {
    // In an instance lat and lng are functions, in a literal they are numbers. Without toJSON the
    // fields would hold the functions.
    const { lat, lng } = place instanceof LatLng ? place.toJSON() : place;
    this.latitude = lat;
    this.longitude = lng;
  }

  lat = () => this.latitude;
  lng = () => this.longitude;
  toJSON = () => ({ lat: this.latitude, lng: this.longitude });
}

class LatLngBounds {
  constructor(
    private southWest?: LatLng,
    private northEast?: LatLng,
  ) {}

  /**
   * The corners are missing after a constructor call without arguments. Then extend has to come
   * first, or getCenter and contains throw.
   */
  getSouthWest = () => this.southWest!;
  getNorthEast = () => this.northEast!;

  getCenter(): LatLng {
    const [a, b] = [this.southWest!.toJSON(), this.northEast!.toJSON()];
    // The plain mean of the corners: (46, 6) and (48, 10) give (47, 8).
    return new LatLng({ lat: (a.lat + b.lat) / 2, lng: (a.lng + b.lng) / 2 });
  }

  contains(place: LatLng): boolean {
    const [a, b, { lat, lng }] = [this.southWest!, this.northEast!, place.toJSON()];
    // The edges count as inside.
    return lat >= a.lat() && lat <= b.lat() && lng >= a.lng() && lng <= b.lng();
  }

  extend(place: LatLng): this {
    // In empty bounds the place stands for both corners. Starting with (46, 12) and then adding
    // (48, 10) gives the south-west (46, 10) and the north-east (48, 12).
    const [a, b, { lat, lng }] = [this.southWest ?? place, this.northEast ?? place, place.toJSON()];
    this.southWest = new LatLng({ lat: Math.min(a.lat(), lat), lng: Math.min(a.lng(), lng) });
    this.northEast = new LatLng({ lat: Math.max(b.lat(), lat), lng: Math.max(b.lng(), lng) });
    return this;
  }
}

/**
 * Markers and info windows append themselves to its element, so a test finds them there in the
 * DOM.
 */
class FakeMap extends Emitter {
  private center: google.maps.LatLngLiteral;

  constructor(
    readonly element: HTMLElement,
    { center }: { center: google.maps.LatLngLiteral },
  ) {
    super();
    this.center = center;
    this.draw();
  }

  draw(): void {
    // The center becomes an attribute, such as data-center="47.5,8.5", which a test can read
    // without the map object.
    this.element.dataset['center'] = `${this.center.lat},${this.center.lng}`;
  }

  setCenter(center: google.maps.LatLngLiteral): void {
    this.center = center;
    this.draw();
  }

  setOptions = () => undefined;
  getZoom = () => 12;
  getProjection = () => ({});
  /**
   * The whole globe, so a marker at any valid place lies within the view.
   */
  getBounds = () =>
    new LatLngBounds(new LatLng({ lat: -90, lng: -180 }), new LatLng({ lat: 90, lng: 180 }));
  /**
   * The center lands at (180, 350). Latitude grows upwards but pixels grow downwards, hence the
   * minus: 0.1 degrees north and 0.05 east of the center is (230, 250).
   */
  toPixels = ({ lat, lng }: google.maps.LatLngLiteral) => ({
    x: 180 + (lng - this.center.lng) * SCALE,
    y: 350 - (lat - this.center.lat) * SCALE,
  });
}

class Marker extends Emitter {
  private readonly button = document.createElement('button');
  private readonly position: LatLng;

  constructor({ position, title, icon, label }: google.maps.MarkerOptions) {
    super();
    this.position = new LatLng(position as google.maps.LatLngLiteral);
    // What remains of the label besides its text, such as color and fontSize, has the names of CSS
    // properties and can go straight onto the button.
    const { text = '', ...style } = (label ?? {}) as google.maps.MarkerLabel;
    // A string and an icon object both end up as a url. An icon has to be given, as undefined
    // cannot be taken apart here.
    const { url } = (typeof icon === 'string' ? { url: icon } : icon) as google.maps.Icon;
    this.button.title = title ?? '';
    this.button.textContent = text;
    this.button.style.cssText = `position: absolute; width: 50px; height: 56px; border: 0; background: url(${url}) center / contain no-repeat`;
    // Has to follow cssText, which replaces the whole inline style and would wipe out these
    // properties.
    Object.assign(this.button.style, style);
    this.button.onclick = () => this.emit('click');
  }

  setMap(map: FakeMap | null): void {
    if (!map) return this.button.remove();
    // The pixels are worked out from the center as it is now.
    const { x, y } = map.toPixels(this.position.toJSON());
    Object.assign(this.button.style, { left: `${x}px`, top: `${y}px` });
    // Appending an element that is already in the page moves it, so a second call makes no second
    // button.
    map.element.append(this.button);
  }

  getPosition = () => this.position;
  getVisible = () => true;
  setOptions = () => undefined;
}

class InfoWindow extends Emitter {
  private readonly content: HTMLElement;

  constructor({ content }: { content: HTMLElement }) {
    super();
    this.content = content;
    // Takes the content out of the place where it was rendered, so it stays unseen until open puts
    // it into the map.
    content.remove();
  }

  open({ map }: { map: FakeMap }): void {
    this.content.style.cssText =
      'position: absolute; inset: auto 40px 90px; padding: 12px; background: #fff';
    map.element.append(this.content);
  }

  get = () => undefined;
  setOptions = () => undefined;
  close = () => this.content.remove();
}

interface Overlay {
  map: FakeMap | null;
  onAdd(): void;
}

/**
 * Gets its methods from the Object.assign below, as enumerable properties that a for...in loop
 * reaches.
 */
class OverlayView {}

// Others copy what they find by walking over it, which leaves out the methods of a class.
Object.assign(OverlayView.prototype, {
  setMap(this: Overlay, map: FakeMap | null): void {
    // Set before onAdd, so that getMap already answers there. With null only the field changes.
    this.map = map;
    if (map) this.onAdd();
  },
  getMap(this: Overlay): FakeMap | null {
    return this.map;
  },
  getProjection: () => ({
    // Measured from latitude and longitude 0, not from the center as in toPixels: (47, 8) becomes
    // x 8000 and y -47000, and the function below turns that back.
    fromLatLngToDivPixel: (place: LatLng) => ({ x: place.lng() * SCALE, y: -place.lat() * SCALE }),
    fromDivPixelToLatLng: ({ x, y }: { x: number; y: number }) =>
      new LatLng({ lat: -y / SCALE, lng: x / SCALE }),
  }),
});

class Size {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {}
}

const event = { trigger: () => undefined, removeListener: () => undefined };

export const fakeMaps = {
  maps: { Map: FakeMap, Marker, InfoWindow, OverlayView, LatLng, LatLngBounds, Size, event },
};
