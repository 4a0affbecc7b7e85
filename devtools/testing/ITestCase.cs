namespace Corvel.DevTools;

/// <summary>Something that tries out the running game. It is a component, on the object of its <see cref="TestRunner"/>.</summary>
public interface ITestCase
{
    string Description { get; }

    /// <summary>The case has finished.</summary>
    bool IsDone { get; }

    /// <summary>After an error a new one of its kind takes its place.</summary>
    bool RestartOnErrorState { get; }

    void SetupLogging(ILoggingService loggingService);

    void StartTesting();

    void StopTesting();

    void Cleanup();
}
