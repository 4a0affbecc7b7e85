namespace Corvel.Engine;

/// <summary>An asset that is nothing but settings, written in a template file whose root element is its class.</summary>
public abstract class DataAsset : IAsset
{
    public string Name { get; set; } = "";

    /// <summary>Called once when all settings have been read; throw here to refuse them.</summary>
    protected internal virtual void OnLoaded() { }

    public override string ToString() => Name;
}
