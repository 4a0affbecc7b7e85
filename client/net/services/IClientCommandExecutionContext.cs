namespace Orlend.Sdk.Pipeline;

/// <summary>The device's services for commands; the pipeline sets time and number before each.</summary>
public interface IClientCommandExecutionContext : ICommandExecutionContext2
{
    new long Time { get; set; }

    new long Sequence { get; set; }

    /// <summary>The game runs without a game service.</summary>
    bool Offline { get; }

    IStorageService StorageService { get; }

    IClientAnalyticsManager? ClientAnalyticsManager { get; }

    IAnalyticsValueManager? AnalyticsValueManager { get; }
}
