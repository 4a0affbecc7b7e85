namespace Corvel.Assets;

/// <summary>Gives each session the one service that lends assets, with everything taken back that the session before had.</summary>
public sealed class AddressableResourceServiceInitializationStrategy(AddressableResourceService? resourceService, IocContainer iocContainer)
    : IStrategy<AddressableResourceService>
{
    public Task<AddressableResourceService> ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var service = resourceService ?? new();
        service.CleanUpEverything();
        iocContainer
            .RegisterSingleton<IAddressableResourceService>(service)
            .RegisterSingleton(service)
            .RegisterSingleton<IResourceService>(new ResourceService(service, iocContainer));
        return Task.FromResult(service);
    }
}
