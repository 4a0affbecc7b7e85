namespace Corvel.UI;

/// <summary>Names the parameter that the <see cref="UIProjector"/> beside it switches when it is given no other.</summary>
public sealed class UIProjectorAnimationParameterBinding : ImmutableBindingBase
{
    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    protected override void InternalBind()
    {
        EnsureDataContext();
        if (GetValueFromDataContext<string>() is { Length: > 0 } parameter) this.GetRequired<UIProjector>().AnimatorParameter = parameter;
    }
}
