namespace Corvel.UI;

/// <summary>Names the state of its animator in which whoever the <see cref="UIProjector"/> beside it shows begins the next time.</summary>
public sealed class UIProjectorAnimationStateBinding : ImmutableBindingBase
{
    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    protected override void InternalBind()
    {
        EnsureDataContext();
        if (GetValueFromDataContext<string>() is { Length: > 0 } state) this.GetRequired<UIProjector>().AnimatorState = state;
    }
}
