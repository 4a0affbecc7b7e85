namespace Corvel.Engine;

/// <summary>Something that components share and that is loaded by its address: a sprite, a sound, a font, an animation.</summary>
public abstract class Asset
{
    public string Name { get; set; } = "";

    /// <summary>Where it was loaded from; empty for one made while the game runs.</summary>
    public string Address { get; internal set; } = "";

    /// <summary>Lets go of what the asset holds outside the collected memory.</summary>
    protected internal virtual void Unload() { }

    public override string ToString() => Address.Length > 0 ? Address : Name;
}
