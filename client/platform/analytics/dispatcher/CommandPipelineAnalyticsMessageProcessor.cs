namespace Orlend.Sdk.Analytics.Client.Dispatcher;

using System.Globalization;

/// <summary>Brings reports to the game service, through whichever pipeline there is. The pipeline belongs to the thread that made this.</summary>
public sealed class CommandPipelineAnalyticsMessageProcessor(TimeProvider clock) : ISpoolerMessageProcessor<IClientAnalyticsEvent>
{
    readonly SynchronizationContext _pipelineThread = Loop.Context;
    readonly long _start = clock.GetTimestamp();
    volatile Session? _session;

    public bool Ready => _session is not null;

    /// <summary>What an earlier pipeline has not brought over is sent with this one.</summary>
    public void SetPipeline(CommandPipeline? pipeline)
    {
        var last = _session;
        _session = pipeline is null ? null : new(pipeline, new());
        last?.End.Cancel();
    }

    public void PopulateItem(IClientAnalyticsEvent item) => item
        .AddProperty(ClientAnalyticsProperty.TimeSinceStartup, clock.GetElapsedTime(_start).TotalSeconds.ToString(CultureInfo.InvariantCulture))
        .AddProperty(ClientAnalyticsProperty.SessionToken, _session is { } session ? ClientAnalyticsEventBase.FormatSessionToken(session.Pipeline.SessionToken) : "(not available)");

    public async Task SendAsync(ArraySegment<ArraySegment<byte>> data, CancellationToken cancellationToken)
    {
        var session = _session ?? throw new InvalidOperationException("There is no pipeline.");
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, session.End.Token);
        var sent = new TaskCompletionSource<Task>(TaskCreationOptions.RunContinuationsAsynchronously);
        _pipelineThread.Post(_ => sent.SetResult(session.End.IsCancellationRequested ? Task.FromCanceled(session.End.Token) : session.Pipeline.SendClientAnalyticsAsync(data, end.Token)), null);
        await await sent.Task.WaitAsync(end.Token);
    }

    sealed record Session(CommandPipeline Pipeline, CancellationTokenSource End);
}
