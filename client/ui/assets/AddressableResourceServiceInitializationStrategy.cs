namespace Corvel.Assets;

using Brox.Sdk;
using Corvel.UI;
using Orlend.Sdk.Ioc;

/// <summary>Makes assets available to the services and screens of a game that starts.</summary>
/// <param name="resourceService">That of the game before a reload: it gives back everything that is still lent.</param>
public sealed class AddressableResourceServiceInitializationStrategy(AddressableResourceService? resourceService, IocContainer iocContainer)
    : IStrategy<AddressableResourceService>
{
    public Task<AddressableResourceService> ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var service = resourceService ?? new();
        service.CleanUpEverything();
        iocContainer.RegisterSingleton<IAddressableResourceService>(service);
        iocContainer.RegisterSingleton(service);
        iocContainer.RegisterSingleton<IResourceService>(new ResourceService(service));
        return Task.FromResult(service);
    }
}
