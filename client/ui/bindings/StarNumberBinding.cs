namespace Corvel.UI;

/// <summary>Shows as many children as its number says, and makes those that are missing.</summary>
public sealed class StarNumberBinding : BindingBase
{
    /// <summary>Copied for each child that is missing; none: the first child.</summary>
    public SceneObject? RepeaterTemplate { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(int), typeof(long)];

    public override void Bind()
    {
        var count = Convert.ToInt32(GetValueFromDataContext<object>());
        while (Owner.Children.Count < count) (RepeaterTemplate ?? Owner.Children[0]).Copy(Owner);
        for (var i = 0; i < Owner.Children.Count; i++) Owner.Children[i].SetActive(i < count);
    }
}
