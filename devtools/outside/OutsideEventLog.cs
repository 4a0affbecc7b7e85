namespace Corvel.DevTools;

/// <summary>Stands in for the services that a release might tell what the player does: it writes it to the log.</summary>
public sealed class OutsideEventLog : Component, ISessionGuest
{
    void ISessionGuest.BeforeSession(IocContainer services)
    {
    }

    void ISessionGuest.OnPlayerReady(IocContainer services) => services.GetRequiredSingleton<ExternalAnalytics>().EventTracked += static (name, data) =>
        Log.Info($"Told outside: {name} {string.Join(", ", data.Select(entry => $"{entry.Key}={entry.Value}"))}");
}
