namespace Orlend.Sdk.Logging;

using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Security;
using System.Text;
using System.Xml;

/// <summary>Brings what services and models report into the one log of the program, and to a remote one if there is any.</summary>
public sealed class PlexaLog(string name) : LogBase(name)
{
    /// <summary>One socket for each family of addresses in use.</summary>
    static readonly ConcurrentDictionary<AddressFamily, UdpClient> Sockets = [];

    /// <summary>From now on all parts of the program write to one log, with one level. Called before anybody writes.</summary>
    public static void Install(LogLevel level)
    {
        LogManager.LogFactoryMethod = static name => new PlexaLog(name);
        LogManager.SetLogLevel(level);
        Log.Level = ToEngine(level);
    }

    protected override void Dispatch(LogLevel logLevel, string message)
    {
        switch (logLevel)
        {
            case LogLevel.Trace or LogLevel.Debug:
                Log.Debug($"[{logLevel}] {LogName}\n{message}");
                break;
            case LogLevel.Info:
                Log.Info($"{LogName}\n{message}");
                break;
            case LogLevel.Warn:
                Log.Warning(message);
                break;
            case LogLevel.Error or LogLevel.Fatal:
                Log.Error(message);
                break;
            default:
                return;
        }
        if (LogManager.UdpEndpoint is { } endpoint) Send(endpoint, logLevel, Secrets.Hide(message));
    }

    /// <summary>Whoever listens far away may miss a line; the game never waits for them.</summary>
    void Send(IPEndPoint endpoint, LogLevel level, string message)
    {
        var datagram = Encoding.UTF8.GetBytes(Describe(level, message));
        try
        {
            Sockets.GetOrAdd(endpoint.AddressFamily, static family => new(family)).Send(datagram, endpoint);
        }
        catch (SocketException)
        {
            // Lost, like any datagram.
        }
    }

    string Describe(LogLevel level, string message)
    {
        var time = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
        return $"<log4j:event logger=\"{Escape(LogName)}\" timestamp=\"{time}\" level=\"{level}\" thread=\"{Environment.CurrentManagedThreadId}\">"
            + $"<log4j:message>{Escape(message)}</log4j:message></log4j:event>\n";
    }

    /// <summary>Without the control characters that no XML reader takes, however they are written.</summary>
    static string Escape(string value) => SecurityElement.Escape(string.Concat(value.Where(sign => char.IsSurrogate(sign) || XmlConvert.IsXmlChar(sign))));

    static Corvel.Engine.LogLevel ToEngine(LogLevel level) => level switch
    {
        LogLevel.Trace or LogLevel.Debug => Corvel.Engine.LogLevel.Debug,
        LogLevel.Info => Corvel.Engine.LogLevel.Info,
        LogLevel.Warn => Corvel.Engine.LogLevel.Warning,
        _ => Corvel.Engine.LogLevel.Error,
    };
}
