namespace Corvel.DevTools;

/// <summary>Runs test cases in the game, one after another, and goes on with a new one where an error stopped the last.</summary>
public sealed class TestRunner : Component
{
    readonly Queue<QueuedCase> _testCaseQueue = [];
    QueuedCase? _current;
    ILoggingService _loggingService = null!;
    Func<bool>? _determineIfError;
    Action? _reload;

    public ITestCase? CurrentTestCase => _current?.Case;

    public TestRunner WithLoggingService(ILoggingService loggingService)
    {
        _loggingService = loggingService;
        return this;
    }

    /// <param name="configure">Runs again for each new case that replaces a stopped one.</param>
    public TestRunner WithTestCase<T>(Action<T>? configure = null) where T : Component, ITestCase, new()
    {
        Enqueue(() =>
        {
            var testCase = Owner.Add<T>();
            testCase.SetupLogging(_loggingService);
            configure?.Invoke(testCase);
            return testCase;
        });
        return this;
    }

    public TestRunner WithErrorDetectionMethod(Func<bool> determineIfError)
    {
        _determineIfError = determineIfError;
        return this;
    }

    /// <param name="reload">Brings the game into order after an error.</param>
    public TestRunner WithReloadMethod(Action reload)
    {
        _reload = reload;
        return this;
    }

    public void StartTesting()
    {
        if (!_testCaseQueue.TryDequeue(out _current)) return;
        _loggingService.Info(() => "Starting test case " + _current.Case.Description);
        _current.Case.StartTesting();
    }

    protected override void OnUpdate()
    {
        if (_current is { Case.IsDone: false } failing && _determineIfError?.Invoke() == true)
        {
            failing.Case.StopTesting();
            _reload?.Invoke();
            if (failing.Case.RestartOnErrorState) Enqueue(failing.Create);
        }
        if (_current is { Case.IsDone: true } done)
        {
            _loggingService.Info(() => $"Test case {done.Case.Description} completed");
            done.Case.Cleanup();
            ((Component)done.Case).Destroy();
            _current = null;
        }
        if (_current is null) StartTesting();
    }

    void Enqueue(Func<ITestCase> create) => _testCaseQueue.Enqueue(new(create(), create));

    sealed record QueuedCase(ITestCase Case, Func<ITestCase> Create);
}
