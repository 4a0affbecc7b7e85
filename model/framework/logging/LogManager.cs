namespace Orlend.Sdk.Logging;

using System.Collections.Concurrent;
using System.Net;

/// <summary>The process's named loggers, their common level, and where a copy of every entry is sent.</summary>
public static class LogManager
{
    const string RootName = "RemoteDevice";

    static readonly ConcurrentDictionary<string, ILog> Loggers = [];
    static LogLevel _currentLogLevel = LogLevel.Warn;

    public static LogLevel CurrentLogLevel => _currentLogLevel;

    /// <summary>The address of the remote log, if there is one.</summary>
    public static IPEndPoint? UdpEndpoint { get; set; }

    /// <summary>Makes a logger for a full name. The client puts one in place that also reaches its console and the remote log.</summary>
    public static Func<string, ILog>? LogFactoryMethod { get; set; } = name => new ConsoleLog(name);

    public static ILog GetLogger(string name) => GetOrCreateLogger(RootName + "." + name);

    public static ILog GetLogger<T>() => GetLogger(typeof(T).FullName!);

    public static ILog GetOrCreateLogger(string fullyQualifiedName) => Loggers.GetOrAdd(fullyQualifiedName,
        name => (LogFactoryMethod ?? throw new InvalidOperationException("LogFactoryMethod not set"))(name));

    public static void SetLogLevel(LogLevel logLevel)
    {
        if (logLevel == _currentLogLevel) return;
        _currentLogLevel = logLevel;
        foreach (var logger in Loggers.Values)
            logger.SetLogLevel(logLevel);
    }

    /// <summary>Takes "host:port"; an empty or unusable endpoint switches the remote log off.</summary>
    public static void SetUdpEndpoint(string? endpoint)
    {
        UdpEndpoint = null;
        if (string.IsNullOrEmpty(endpoint)) return;
        try
        {
            var address = new Uri("tcp://" + endpoint);
            UdpEndpoint = new(Dns.GetHostAddresses(address.Host)[0], address.Port);
        }
        catch (Exception exception)
        {
            GetLogger(nameof(LogManager)).Warn(() => "UDP logging not set: " + exception.Message);
        }
    }
}
