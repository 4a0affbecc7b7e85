namespace Corvel.Engine;

/// <summary>
/// A change that takes time. It runs from its creation until it has ended or is killed, once a frame between the awaited
/// code and the animators; <see cref="Restart"/> runs it again.
/// </summary>
public abstract class Tween
{
    readonly World world = World.Current;
    float elapsed;
    bool hasBegun;
    bool isUnderWay;
    bool hasEnded;

    /// <summary>Only one that nobody drives is driven by the frames; a sequence drives its own parts.</summary>
    bool isPart;

    protected Tween(float duration)
    {
        Duration = Math.Max(0, duration);
        world.Tweens.Add(this);
    }

    /// <summary>Seconds from the end of the delay to the end of the change.</summary>
    public float Duration { get; protected set; }

    /// <summary>Seconds before the change begins.</summary>
    public float Delay { get; set; }

    /// <summary>Begins anew each time it has ended, until it is killed.</summary>
    public bool IsEndless { get; set; }

    /// <summary>Goes on while the game is paused.</summary>
    public bool IsUnscaled { get; set; }

    public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>Takes the place of <see cref="Ease"/>: the part of the way by the part of the time.</summary>
    public Curve? Curve { get; set; }

    /// <summary>Whom the change belongs to, for <see cref="Tweens.Kill"/>. When an object or component is gone, so is the tween.</summary>
    public object? Target { get; set; }

    /// <summary>Called when the delay is over.</summary>
    public Action? OnStart { get; set; }

    public Action? OnUpdate { get; set; }

    /// <summary>Called when the change has reached its end.</summary>
    public Action? OnComplete { get; set; }

    /// <summary>Called once when the tween stops, at its end or before.</summary>
    public Action? OnKill { get; set; }

    public bool IsActive { get; private set; } = true;

    /// <summary>Stops the change where it is.</summary>
    public void Kill()
    {
        if (!IsActive) return;
        IsActive = false;
        Stopped();
        Call(OnKill);
    }

    /// <summary>Jumps to the end, and ends. An endless one cannot, and is killed.</summary>
    public void Complete()
    {
        if (!IsActive) return;
        if (!IsEndless) DriveTo(Delay + Duration);
        Kill();
    }

    /// <summary>Sets everything back to where it began.</summary>
    public void Rewind()
    {
        if (hasBegun) Show(0);
        elapsed = 0;
        isUnderWay = hasEnded = false;
    }

    /// <summary>Runs once more from the beginning, also after its end.</summary>
    public void Restart()
    {
        Rewind();
        if (IsActive || isPart) return;
        IsActive = true;
        world.Tweens.Add(this);
    }

    /// <summary>Ends when the tween stops.</summary>
    public Task WhenStopped()
    {
        if (!IsActive) return Task.CompletedTask;
        var stopped = new TaskCompletionSource();
        OnKill += stopped.SetResult;
        return stopped.Task;
    }

    /// <summary>Notes where the change starts from. Called when it begins for the first time.</summary>
    protected abstract void Begin();

    /// <summary>Shows the change after this many seconds, from 0 to <see cref="Duration"/>.</summary>
    protected abstract void Show(float time);

    /// <summary>The tween will not go on, unless it is restarted.</summary>
    protected virtual void Stopped() { }

    /// <summary>The part of the way that is done at a time.</summary>
    protected float PartAt(float time)
    {
        var part = Duration > 0 ? time / Duration : 1;
        return Curve?.At(part) ?? Ease.At(part);
    }

    internal void BecomePart()
    {
        isPart = true;
        world.Tweens.Remove(this);
    }

    /// <summary>The object that it changes something of, if it says so.</summary>
    internal SceneObject? Place => Target as SceneObject ?? (Target as Component)?.Owner;

    /// <summary>Shows its end for a moment, if it has not begun. Gives back what takes that back.</summary>
    internal Action? Foresee() => hasBegun ? null : ShowEnd();

    protected virtual Action? ShowEnd() => null;

    internal void Advance(Clock clock)
    {
        if (Target is SceneObject { IsAlive: false } or Component { IsAlive: false }) Kill();
        else if (Place is { } place && View.IsWaitingAround(place)) return;
        else if (DriveTo(elapsed + (IsUnscaled ? clock.UnscaledDelta : clock.Delta))) Kill();
    }

    /// <summary>Shows the state at a time that counts from the start of the delay.</summary>
    /// <returns>True when the tween has reached its end.</returns>
    internal bool DriveTo(float time)
    {
        elapsed = time;
        var passed = time - Delay;
        if (passed < 0 || hasEnded) return hasEnded;
        if (!isUnderWay) SetOut();
        if (IsEndless && passed >= Duration)
        {
            Show(Duration);
            Show(0);
            passed = Duration > 0 ? passed % Duration : 0;
            elapsed = Delay + passed;
        }
        Show(Math.Min(passed, Duration));
        Call(OnUpdate);
        hasEnded = !IsEndless && passed >= Duration;
        if (hasEnded) Call(OnComplete);
        return hasEnded;
    }

    void SetOut()
    {
        isUnderWay = true;
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
        }
        Call(OnStart);
    }

    static void Call(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Error("A tween's callback failed", exception);
        }
    }
}
