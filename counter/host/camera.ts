import { setting } from './settings';

export const backCamera = setting({ name: 'backCamera', title: '后置摄像头', initial: true });
