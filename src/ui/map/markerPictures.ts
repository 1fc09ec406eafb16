// Not through the registry of pictures: the page in a phone's web view would have to carry all of them.
import pin from '../../../assets/drawings/extra/currentLocation.svg';
import courier from '../../../assets/drawings/extra/DriverPin.svg';

/** `tip` says how far down the picture its point lies. */
export const markerPictures = {
  pin: { Picture: pin, size: 40, tip: 46 / 48 },
  smallPin: { Picture: pin, size: 30, tip: 46 / 48 },
  courier: { Picture: courier, size: 44, tip: 0.5 },
};
