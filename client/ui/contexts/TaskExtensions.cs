namespace Corvel.UI;

/// <summary>Starts asynchronous work from code that cannot wait for it.</summary>
public static class TaskExtensions
{
    /// <summary>Lets the task run on alone; its failure goes to the log.</summary>
    public static void Forget(this Task task) => _ = ObserveAsync(task);

    /// <summary>Waits for the task and logs its failure before passing it on.</summary>
    public static async Task ForgetAsync(this Task task)
    {
        try
        {
            await task;
        }
        // Work ends early with the screen it was for, or with the session: nothing has failed.
        catch (Exception exception) when (exception is not (OperationCanceledException or StateMachineDismantlingException))
        {
            Log.Error("Work that runs on its own failed", exception);
            throw;
        }
    }

    static async Task ObserveAsync(Task task)
    {
        try
        {
            await task.ForgetAsync();
        }
        catch (Exception)
        {
            // It is in the log already, and nobody else waits for it.
        }
    }
}
