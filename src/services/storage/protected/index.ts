import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { carefully } from '../carefully';
import { inOrder, type TextStore } from '../inOrder';

// Keychains refuse long values, so a value is kept in pieces. The plain storage says where they are ("a3": three
// pieces of the set a), and a new value goes into the other set: should the app die meanwhile, the old one is still
// whole. Besides, an iPhone keeps the keychain of a deleted app. A new installation does not know of those pieces.
const PIECE_LENGTH = 2000;

const whereabouts = (key: string) => `protected:${key}`;

const findPieces = async (key: string) => (await AsyncStorage.getItem(whereabouts(key))) ?? '';

/** The names of the pieces, made of the characters that a keychain allows. */
const pieceNames = (key: string, pieces: string) =>
  Array.from(
    { length: Number(pieces.slice(1)) },
    (_, index) => `${key.replace(/[^\w.-]/g, '_')}.${pieces[0]}${index}`,
  );

const removePieces = async (key: string, pieces: string) => {
  for (const name of pieceNames(key, pieces)) await SecureStore.deleteItemAsync(name);
};

const keystore: TextStore = {
  async getItem(key) {
    const pieces = await findPieces(key);
    if (!pieces) return null;
    let text = '';
    for (const name of pieceNames(key, pieces)) {
      const piece = await SecureStore.getItemAsync(name);
      // A backup brings the plain storage to a new phone, but not the keychain.
      if (piece === null) return null;
      text += piece;
    }
    return decodeURIComponent(text);
  },

  async setItem(key, value) {
    const former = await findPieces(key);
    // Encoded, every character is one byte long.
    const text = encodeURIComponent(value);
    const pieces = `${former[0] === 'a' ? 'b' : 'a'}${Math.ceil(text.length / PIECE_LENGTH)}`;
    for (const [index, name] of pieceNames(key, pieces).entries()) {
      await SecureStore.setItemAsync(name, text.slice(index * PIECE_LENGTH, (index + 1) * PIECE_LENGTH));
    }
    await AsyncStorage.setItem(whereabouts(key), pieces);
    await removePieces(key, former);
  },

  async removeItem(key) {
    const former = await findPieces(key);
    await AsyncStorage.removeItem(whereabouts(key));
    await removePieces(key, former);
  },
};

/** For tokens, passwords and whatever else must not stand readable on the device. */
export const protectedStorage = inOrder(carefully(keystore));
