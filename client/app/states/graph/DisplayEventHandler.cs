namespace Orlend.Sdk.StateManagement.Dravo;

using Corvel.Engine;

/// <summary>Counts one motion of a view as done when it has ended.</summary>
sealed class DisplayEventHandler
{
    readonly ViewMotion motion;
    readonly CountingTaskCompletionSource counter;

    DisplayEventHandler(ViewMotion motion, CountingTaskCompletionSource counter) => (this.motion, this.counter) = (motion, counter);

    public static void Setup(ViewMotion motion, CountingTaskCompletionSource counter)
    {
        counter.Start();
        motion.Finished += new DisplayEventHandler(motion, counter).HandleCompletion;
    }

    void HandleCompletion()
    {
        motion.Finished -= HandleCompletion;
        counter.Complete();
    }
}
