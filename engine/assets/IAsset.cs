namespace Corvel.Engine;

/// <summary>
/// Something that components share and that is loaded by its address: a sprite, a sound, a font, an animation.
/// Copies of a template share it. One that holds more than memory is disposable.
/// </summary>
public interface IAsset
{
    string Name { get; }
}
