import { defineFeature } from '@/services/state/feature';
import { loginReducer } from './auth';
import { socialLoginReducer } from './social';

export const feature = defineFeature({ slices: { authReducer: loginReducer, socialLoginReducer } });
