import { addIcons } from 'ionicons';
import {
  calendar,
  calendarOutline,
  heart,
  heartOutline,
  home,
  homeOutline,
  map,
  mapOutline,
  people,
  peopleOutline,
  person,
  personOutline,
  ticket,
  ticketOutline,
} from 'ionicons/icons';

/** What the tabs of an edition can be marked with. */
addIcons({
  calendar,
  calendarOutline,
  heart,
  heartOutline,
  home,
  homeOutline,
  map,
  mapOutline,
  people,
  peopleOutline,
  person,
  personOutline,
  ticket,
  ticketOutline,
});
