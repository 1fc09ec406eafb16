export { Fragment as Content } from 'react';
