namespace Brox.Sdk;

/// <summary>The base of every model that several players share and that the game service keeps.</summary>
public abstract class SharedModel
{
    /// <summary>Whether the player may hold a copy of this model.</summary>
    public virtual bool Authorize(Guid playerId) => true;
}
