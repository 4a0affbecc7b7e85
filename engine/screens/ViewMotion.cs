namespace Corvel.Engine;

/// <summary>One way of a view, to the light or away from it.</summary>
public sealed class ViewMotion
{
    /// <summary>The view has arrived. Also told when it was moved at once.</summary>
    public event Action? Finished;

    /// <summary>In seconds.</summary>
    public float Duration { get; internal set; }

    internal void Finish() => Finished?.Invoke();
}
