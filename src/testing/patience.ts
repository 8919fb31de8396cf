import {configure} from '@testing-library/react-native';

// A busy machine may need long for what takes a moment, and live events wait a random time.
configure({asyncUtilTimeout: 10_000});
