namespace Orlend.Sdk.StateManagement.Dravo;

using Corvel.Engine;

/// <summary>Counts one motion of a view as done when it has ended.</summary>
sealed class DisplayEventHandler
{
    readonly View view;
    readonly bool isShown;
    readonly CountingTaskCompletionSource counter;
    bool isComplete;

    DisplayEventHandler(View view, bool isShown, CountingTaskCompletionSource counter) =>
        (this.view, this.isShown, this.counter) = (view, isShown, counter);

    ViewMotion Motion => isShown ? view.ShowMotion : view.HideMotion;

    public static DisplayEventHandler Setup(View view, bool isShown, CountingTaskCompletionSource counter)
    {
        counter.Start();
        var handler = new DisplayEventHandler(view, isShown, counter);
        handler.Motion.Finished += handler.HandleCompletion;
        return handler;
    }

    /// <summary>Two screens may share a view: it stays, and would be waited for in vain.</summary>
    public void CompleteUnlessMoving()
    {
        if (!isComplete && !(isShown ? view.IsShowing : view.IsHiding)) HandleCompletion();
    }

    void HandleCompletion()
    {
        isComplete = true;
        Motion.Finished -= HandleCompletion;
        counter.Complete();
    }
}
