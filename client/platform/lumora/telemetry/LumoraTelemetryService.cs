namespace Corvel.Lumora;

using global::Lumora.Games.Performance.Telemetry;

/// <summary>Hands reports of the model on to the games platform.</summary>
public interface ILumoraTelemetryService
{
    void LogEvent(AnalyticsEvent analyticsEvent, CancellationToken cancellationToken);

    /// <summary>From there it learns who plays, and the tokens that go with each report.</summary>
    void SetCommandPipeline(CommandPipeline pipeline);
}

public sealed class LumoraTelemetryService(ITelemetryApi telemetry, MainThreadDispatcher dispatcher, TimeProvider clock) : ILumoraTelemetryService, IDisposable
{
    const string TokenName = "GameAnalytics";

    Guid _playerId;

    /// <summary>Neither of the two is ever written to a log.</summary>
    string? _sessionToken, _analyticsToken;
    CommandPipeline? _pipeline;
    int _eventCounter;

    public void SetCommandPipeline(CommandPipeline pipeline)
    {
        _pipeline = pipeline;
        pipeline.OnSessionCreated += OnSessionCreated;
        pipeline.OnServiceTokensCreated += OnServiceTokensCreated;
    }

    /// <summary>From any thread; it goes out with the next frame, and nobody hears whether it arrived.</summary>
    public void LogEvent(AnalyticsEvent analyticsEvent, CancellationToken cancellationToken)
    {
        var report = AnalyticsToLumroaAnalyticsMapper.Map(analyticsEvent, Interlocked.Increment(ref _eventCounter), _playerId, _sessionToken, _analyticsToken, clock);
        dispatcher.ExecuteAsync(() => telemetry.LogEvent(report), cancellationToken);
    }

    public void Dispose()
    {
        _pipeline?.OnSessionCreated -= OnSessionCreated;
        _pipeline?.OnServiceTokensCreated -= OnServiceTokensCreated;
    }

    void OnSessionCreated(IPrimaryModel player, string serverVersion) =>
        (_playerId, _sessionToken) = (_pipeline!.PublicId, Convert.ToBase64String(_pipeline.SessionToken!));

    void OnServiceTokensCreated(IDictionary<string, string> tokens)
    {
        if (tokens.TryGetValue(TokenName, out var token)) _analyticsToken = token;
        else Log.Info($"{TokenName} token missing from Service Tokens");
    }
}

/// <summary>Where there is no platform that listens.</summary>
public sealed class NoOpTelemetryService : ILumoraTelemetryService
{
    public void LogEvent(AnalyticsEvent analyticsEvent, CancellationToken cancellationToken)
    {
    }

    public void SetCommandPipeline(CommandPipeline pipeline)
    {
    }
}
