namespace Corvel.Common;

/// <summary>What the running game knows about who plays it.</summary>
public static class CorvelRuntimeInformation
{
    /// <summary>A tester who plays by itself would open web pages by the hundred.</summary>
    public static bool IsMonkeyTesterRunning => World.Find<IMonkeyTester>() is { IsPaused: false };
}

/// <summary>The random tester of development builds.</summary>
public interface IMonkeyTester
{
    bool IsPaused { get; }
}
