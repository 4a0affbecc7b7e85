namespace Orlend.Sdk.Ioc;

public static class IocContainerExtensions
{
    public static TService GetRequiredSingleton<TService>(this IocContainer container) where TService : class
    {
        var service = container.GetSingleton<TService>();
        service.ThrowIfNull(typeof(TService).Name);
        return service;
    }
}
