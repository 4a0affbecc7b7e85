namespace Corvel.UI;

/// <summary>Switches something of its object on or off.</summary>
public abstract class SwitchBinding : BindingBase
{
    /// <summary>On while the value is false.</summary>
    public bool InvertBool { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool)];

    public override void Bind() => Switch(GetValueFromDataContext<bool>() != InvertBool);

    protected abstract void Switch(bool on);
}
