namespace Corvel.UI;

/// <summary>A binding that can be told to keep the first value that it showed.</summary>
public abstract class ImmutableBindingBase : BindingBase
{
    bool _initialized;

    public bool ImmutableBinding { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes => [];

    /// <summary>Reads the value and shows it.</summary>
    protected abstract void InternalBind();

    public sealed override void Bind()
    {
        if (ImmutableBinding && _initialized) return;
        InternalBind();
        _initialized = true;
    }
}
