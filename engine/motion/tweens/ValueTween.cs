namespace Corvel.Engine;

/// <summary>Moves one value from where it is to where it shall be.</summary>
public sealed class ValueTween<T> : Tween where T : struct
{
    readonly Func<T> get;
    readonly Action<T> set;
    readonly Func<T, T, float, T> between;
    T from;
    T to;
    bool hasFrom;

    internal ValueTween(Func<T> get, Action<T> set, T to, float duration, Func<T, T, float, T> between) : base(duration) =>
        (this.get, this.set, this.to, this.between) = (get, set, to, between);

    /// <summary>Starts from this value instead of the one it finds.</summary>
    public ValueTween<T> From(T value)
    {
        (from, hasFrom) = (value, true);
        return this;
    }

    /// <summary>Runs anew between other values, in the same time.</summary>
    public void Aim(T start, T end)
    {
        (from, to, hasFrom) = (start, end, true);
        Restart();
    }

    protected override void Begin()
    {
        if (!hasFrom) from = get();
    }

    protected override Action ShowEnd()
    {
        var now = get();
        set(to);
        return () => set(now);
    }

    protected override void Show(float time) => set(between(from, to, PartAt(time)));
}
