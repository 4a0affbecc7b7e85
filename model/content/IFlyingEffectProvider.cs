namespace Corvel.Model.Ged;

/// <summary>Something that flies to its counter when the player gains it.</summary>
public interface IFlyingEffectProvider
{
    /// <summary>The art that flies: a sprite, or else an object with an animation of its own.</summary>
    string? GetFlyingEffectPath(out bool isSprite);
}
