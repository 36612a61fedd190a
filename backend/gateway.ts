import { type Service, services } from '../src/utils/endpoint.ts'

/** The gateway prefix of the production environment. */
export const PREFIX = '/tarn-manage/'

/** Where a service lies behind the gateway. */
export const folderOf = (service: Service) => services[service].base.split('/')[2]
