namespace Orlend.Sdk.Analytics.Client;

/// <summary>Reports how smoothly each screen runs, and each battle. The first report of a screen would be about its opening, and is left out.</summary>
public sealed class FpsCounterService : Component, INotifyInjection
{
    const string Battle = "CombatState";

    /// <summary>A sixtieth of a second is no round number, and sixty frames are not 59.</summary>
    const float Rounding = .01f;

    [Inject] IClientAnalyticsManager _clientAnalyticsManager = null!;
    [Inject(optional: true)] IStateMachine? _stateMachine = null;

    float _updateIntervalSeconds = 10;
    int _maxEventsAllowed = 50;
    string _sceneName = "";
    int _eventCount;

    /// <summary>Counts only while frames run: a hidden window has none.</summary>
    float _sinceReport;

    /// <summary>Of the latest frames, in a ring.</summary>
    int[] _recordedFrames = [];
    int _frameIndex;

    public bool IsRecording { get; private set; }

    public void OnDependencyInjectionCompleted() => _stateMachine?.EnterState += StateChanged;

    /// <summary>Does nothing while it records.</summary>
    public void StartRecording(string sceneName, float updateIntervalSeconds, int maxEventsAllowed)
    {
        if (IsRecording) return;
        _sceneName = sceneName;
        _updateIntervalSeconds = System.Math.Clamp(updateIntervalSeconds, 3, 10);
        _maxEventsAllowed = System.Math.Clamp(maxEventsAllowed, 35, 50);
        _recordedFrames = new int[_maxEventsAllowed];
        (_sinceReport, _eventCount, _frameIndex) = (0, 0, 0);
        IsRecording = true;
    }

    public void StopRecording() => IsRecording = false;

    protected override void OnLateUpdate()
    {
        if (!IsRecording || Time.UnscaledDelta <= 0) return;
        _recordedFrames[_frameIndex++ % _recordedFrames.Length] = (int)(1 / Time.UnscaledDelta + Rounding);
        _sinceReport += Time.UnscaledDelta;
        if (_sinceReport <= _updateIntervalSeconds) return;
        _sinceReport = 0;
        if (_eventCount == _maxEventsAllowed) StopRecording();
        if (_eventCount++ > 0) Report(_recordedFrames.AsSpan(0, System.Math.Min(_frameIndex, _recordedFrames.Length)));
    }

    protected override void OnDestroyed() => _stateMachine?.EnterState -= StateChanged;

    void StateChanged(string fromStateId, string toStateId)
    {
        StopRecording();
        if (toStateId != Battle) StartRecording(toStateId, 2, 35);
    }

    void Report(ReadOnlySpan<int> frames)
    {
        var (sum, slowest, fastest) = (0, int.MaxValue, 0);
        foreach (var rate in frames) (sum, slowest, fastest) = (sum + rate, System.Math.Min(slowest, rate), System.Math.Max(fastest, rate));
        _clientAnalyticsManager.CreateEvent(ClientAnalyticsEventType.GamePerformance)
            .AddProperty(ClientAnalyticsProperty.GamePerformanceSceneName, _sceneName)
            .AddProperty(ClientAnalyticsProperty.GamePerformanceFps, sum / frames.Length)
            .AddProperty(ClientAnalyticsProperty.GamePerformanceRealTimeSinceStartup, (float)Time.RealNow)
            .AddProperty(ClientAnalyticsProperty.GamePerformanceSlowestFps, (float)slowest)
            .AddProperty(ClientAnalyticsProperty.GamePerformanceFastestFps, fastest)
            .AddProperty(ClientAnalyticsProperty.GamePerformancePlexaUsedMemory, Megabytes(Environment.WorkingSet))
            .AddProperty(ClientAnalyticsProperty.GamePerformanceTavoUsedMemory, Megabytes(GC.GetTotalMemory(forceFullCollection: false)))
            .AddProperty(ClientAnalyticsProperty.GamePerformancePlexaReservedMemory, Megabytes(GC.GetGCMemoryInfo().TotalCommittedBytes))
            .Send();
    }

    static float Megabytes(long bytes) => bytes / (1024f * 1024);
}
