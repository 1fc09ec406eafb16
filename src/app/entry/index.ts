// A phone has all its scripts from the start.
import './views';
