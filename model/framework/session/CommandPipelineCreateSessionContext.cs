namespace Brox.Sdk;

/// <summary>The context with which the device's command pipeline creates its session.</summary>
public sealed class CommandPipelineCreateSessionContext : ICreateSessionContext
{
    public IdentificationDescriptor Identification { get; }

    public HostingDescriptor Hosting { get; }

    public ConnectionDescriptor? Connection { get; set; }

    public IServiceProvider Services { get; }

    public CommandPipelineCreateSessionContext(ILoggingService loggingService, string version)
    {
        Identification = new IdentificationDescriptor { PublicId = Guid.Empty };
        Hosting = new HostingDescriptor { CurrentVersion = version };
        var services = new CommandPipelineServiceProvider();
        services.AddService(typeof(ILoggingService), loggingService);
        Services = services;
    }
}

/// <summary>A plain map from service type to service.</summary>
public sealed class CommandPipelineServiceProvider : IServiceProvider
{
    readonly Dictionary<Type, object> _services = [];

    public void AddService(Type serviceType, object item) => _services[serviceType] = item;

    public object? GetService(Type serviceType) => _services.GetValueOrDefault(serviceType);
}

/// <summary>Tells rules that run on both sides on which one they are.</summary>
public static class CreateSessionContextExtensions
{
    public static bool IsClient(this ICreateSessionContext? context) => context is CommandPipelineCreateSessionContext;

    public static bool IsServer(this ICreateSessionContext? context) => !context.IsClient();
}
