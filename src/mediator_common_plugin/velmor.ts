/**
 * Names the interface of a service at run time, where interfaces don't exist. It has the interface's own name:
 *
 *     export interface ShopModuleService { … }
 *     export const ShopModuleService = new ServiceType<ShopModuleService>('ShopModuleService');
 */
export class ServiceType<Service> {
  /** Only for the type check. */
  declare readonly service: Service;
  constructor(readonly name: string) {}
}

// biome-ignore lint/suspicious/noExplicitAny: the maps hold services of any type
type AnyType = ServiceType<any>;

const builders = new Map<AnyType, () => unknown>();
const services = new Map<AnyType, unknown>();

/** Lets a module reach another module's services without knowing who makes them. */
export const Velmor = {
  /** A later builder replaces an earlier one, unless the service has been built. */
  registerService<Service>(type: ServiceType<Service>, builder: () => Service) {
    builders.set(type, builder);
  },

  /** The one service of its type, built when it is first asked for. */
  getService<Service>(type: ServiceType<Service>): Service {
    if (!services.has(type)) {
      const build = builders.get(type);
      if (!build) {
        throw new TypeError(
          `Nobody has registered ${type.name}, so it cannot be used. Register it in its module's set-up.`,
        );
      }
      services.set(type, build());
    }
    return services.get(type) as Service;
  },
};
