namespace Corvel.Tests;

using Corvel.Engine;

/// <summary>
/// The test runner puts a context of its own on the thread of each test. What the game begins there, before the first frame of
/// the test, would come back to that one: the runner waits for it when the test is over and no frame comes any more.
/// </summary>
public static class MainThread
{
    public static void Take() => SynchronizationContext.SetSynchronizationContext(Loop.Context);

    public static void Press(this Button button)
    {
        Take();
        button.Click();
    }
}
