namespace Corvel.DevTools;

/// <summary>Does nothing for five seconds, to try the runner with.</summary>
public sealed class DummyTestCase : Component, ITestCase
{
    const double Seconds = 5;

    ILoggingService _loggingService = null!;
    double? _end;

    public bool IsDone { get; set; }

    public string Description => "Dummy test case";

    public bool RestartOnErrorState => false;

    public void SetupLogging(ILoggingService loggingService) => _loggingService = loggingService;

    public void StartTesting() => _end = Time.Now + Seconds;

    /// <summary>It does not become done by this.</summary>
    public void StopTesting() => _end = null;

    public void Cleanup()
    {
    }

    protected override void OnUpdate()
    {
        if (_end is not { } end) return;
        var left = end - Time.Now;
        if (left > 0) _loggingService.Trace(() => $"Testing continues for {left:f2} s");
        else IsDone = true;
    }
}
