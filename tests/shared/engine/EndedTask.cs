namespace Corvel.Tests;

public static class EndedTask
{
    /// <summary>The result of a task that must have ended by now; waiting for it would stop the frames that it waits for.</summary>
    public static T Ended<T>(this Task<T> task)
    {
        Assert.True(task.IsCompleted, "the task is still running");
        return task.GetAwaiter().GetResult();
    }
}
