namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Counts one motion of a view as done when it has ended.</summary>
sealed class DisplayEventHandler
{
    readonly View _view;
    readonly bool _isShown;
    readonly CountingTaskCompletionSource _counter;
    bool _isComplete;

    DisplayEventHandler(View view, bool isShown, CountingTaskCompletionSource counter) =>
        (_view, _isShown, _counter) = (view, isShown, counter);

    ViewMotion Motion => _isShown ? _view.ShowMotion : _view.HideMotion;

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
        if (!_isComplete && !(_isShown ? _view.IsShowing : _view.IsHiding)) HandleCompletion();
    }

    void HandleCompletion()
    {
        _isComplete = true;
        Motion.Finished -= HandleCompletion;
        _counter.Complete();
    }
}
