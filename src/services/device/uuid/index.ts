export { randomUUID as uuidv4 } from 'expo-crypto';
