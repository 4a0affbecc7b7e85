namespace Corvel.DevTools;

/// <summary>Starts the game anew after an error, so that the tester can go on. When that leads to nothing three times, the tester ends.</summary>
sealed class FreshStarts : Component
{
    const int MostInVain = 3;

    TestRunner _runner = null!;

    /// <summary>The session that has failed: until the next one begins, whatever else goes wrong is the same error.</summary>
    IocContainer? _failed;

    IocContainer? _present;

    /// <summary>Errors come from any thread.</summary>
    int _hasError;

    int _startsInVain;

    public void Follow(TestRunner runner) => _runner = runner.WithErrorDetectionMethod(HasFailed).WithReloadMethod(StartAnew);

    /// <summary>The tester has done something. In a session that ends already it proves nothing.</summary>
    public void Continue()
    {
        if (Session != _failed) _startsInVain = 0;
    }

    static IocContainer? Session => World.Find<Bootstrapper>()?.IocContainer;

    protected override void OnWake() => Log.Written += Watch;

    protected override void OnDestroyed() => Log.Written -= Watch;

    void Watch(LogLine line)
    {
        if (line.Level >= Engine.LogLevel.Error) Interlocked.Exchange(ref _hasError, 1);
    }

    bool HasFailed()
    {
        var (hasError, isNew) = (Interlocked.Exchange(ref _hasError, 0) == 1, Session != _present);
        _present = Session;
        // What went wrong while one session gave way to the next belongs to the old one.
        if (!hasError || isNew || _present is null || _present == _failed) return false;
        _failed = _present;
        if (_startsInVain++ < MostInVain) return true;
        Log.Warning($"The tester ends: {MostInVain} starts of the game led to nothing.");
        _runner.CurrentTestCase!.StopTesting();
        return false;
    }

    static void StartAnew() => RunningGame.Bootstrapper.ReloadGameAsync().Forget();
}
