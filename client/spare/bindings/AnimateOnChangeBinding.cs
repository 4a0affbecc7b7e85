namespace Corvel.UI;

/// <summary>Fires a trigger of the animator beside it some time after each change of a number or text.</summary>
public sealed class AnimateOnChangeBinding : BindingBase
{
    object? _last;

    public int DelayInMilliseconds { get; set; }

    /// <summary>The trigger to fire.</summary>
    public string SetTrigger { get; set; } = "";

    /// <summary>None: the one of the own object.</summary>
    public Animator? Animator { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string), typeof(long), typeof(int)];

    public override void Bind()
    {
        Animator ??= this.GetRequired<Animator>();
        var value = GetValueFromDataContext();
        if (_last is not null && !IsSame(_last, value)) ActivateAsync().Forget();
        _last = value;
    }

    /// <summary>Only numbers of one size and texts can be the same; anything else counts as new.</summary>
    static bool IsSame(object before, object? now) => now is int or long or string && before.Equals(now);

    async Task ActivateAsync()
    {
        await Loop.Delay(DelayInMilliseconds);
        if (IsAlive && SetTrigger.Length > 0) Animator!.SetTrigger(SetTrigger);
    }
}
