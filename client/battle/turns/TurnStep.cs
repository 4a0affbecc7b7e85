namespace Corvel.Battle.Cascade;

/// <summary>A step that is over when its animation is. One that was broken off may end later without anybody noticing.</summary>
public abstract class TurnStep : Component, ITurnStep
{
    Task _playing = Task.CompletedTask;

    public bool Completed
    {
        get
        {
            if (!_playing.IsCompleted) return false;
            _playing.GetAwaiter().GetResult();
            return true;
        }
    }

    public void StartStep(CancellationToken cancelToken) => _playing = PlayAsync(cancelToken);

    public virtual void FinishStep(CancellationToken cancelToken)
    {
    }

    public virtual void Drop() => _playing = Task.CompletedTask;

    protected abstract Task PlayAsync(CancellationToken cancelToken);
}
