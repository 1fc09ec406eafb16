import { fetchSim } from '@/features/newLine/simCatalogue';
import { useOnMount } from '@/ui/hooks/timing';

/** For those who hold a SIM from a store: its line in the cart needs the catalogue. */
export function StoreSim() {
  useOnMount(() => void fetchSim());
  return null;
}
