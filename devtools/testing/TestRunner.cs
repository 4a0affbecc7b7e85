namespace Corvel.DevTools;

/// <summary>Runs test cases in the game, one after another.</summary>
public sealed class TestRunner : Component
{
    readonly Queue<ITestCase> _testCaseQueue = [];
    ITestCase? _current;
    ILoggingService _loggingService = null!;

    public TestRunner WithLoggingService(ILoggingService loggingService)
    {
        _loggingService = loggingService;
        return this;
    }

    public TestRunner WithTestCase<T>(Action<T>? configure = null) where T : Component, ITestCase, new()
    {
        var testCase = Owner.Add<T>();
        testCase.SetupLogging(_loggingService);
        configure?.Invoke(testCase);
        _testCaseQueue.Enqueue(testCase);
        return this;
    }

    public void StartTesting()
    {
        if (!_testCaseQueue.TryDequeue(out _current)) return;
        _loggingService.Info(() => "Starting test case " + _current.Description);
        _current.StartTesting();
    }

    protected override void OnUpdate()
    {
        if (_current is { IsDone: true } done)
        {
            _loggingService.Info(() => $"Test case {done.Description} completed");
            done.Cleanup();
            ((Component)done).Destroy();
            _current = null;
        }
        if (_current is null) StartTesting();
    }
}
