namespace Corvel.UI;

/// <summary>Shows or hides its object, also once and for all. Without a value the object stays as it is.</summary>
public sealed class SceneObjectStateBinding : ImmutableBindingBase
{
    public bool Inverse { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool)];

    protected override void InternalBind()
    {
        try
        {
            Owner.SetActive(GetValueFromDataContext<bool>() != Inverse);
        }
        catch (InvalidOperationException exception)
        {
            Log.Error(exception.Message);
        }
    }
}
