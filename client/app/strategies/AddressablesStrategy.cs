namespace Corvel;

/// <summary>Brings in the art that a game service publishes. What is installed needs none of it.</summary>
public sealed class AddressablesStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IRuntimeConfigurationProvider _settings = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _iocContainer.RegisterSingleton(new AddressablesRuntimeInformation(_settings));
        Register(new BundleDownloader());
        var locator = Register(new BroxAddressablesLocator());
        Register(new BundleLoadingController());
        return locator.LoadUpdatesAsync(cancelToken);
    }

    T Register<T>(T service) where T : class
    {
        _iocContainer.Inject(service);
        _iocContainer.RegisterSingleton(service);
        return service;
    }
}
