import { useDispatch as useStoreDispatch, useSelector as useStoreSelector } from 'react-redux';
import type { AppDispatch, RootState } from '../../app/store';

export const useDispatch = useStoreDispatch.withTypes<AppDispatch>();
export const useSelector = useStoreSelector.withTypes<RootState>();
