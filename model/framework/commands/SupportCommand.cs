namespace Orlend.Sdk.ModelFramework;

/// <summary>A trusted command that customer support issues for one player.</summary>
public abstract class SupportCommand : TrustedCommand, ISupportCommand
{
    /// <summary>The support action that produced the command.</summary>
    public Guid Id { get; set; }

    /// <summary>Support does not know the player's ref ids: the command looks up its references here before it runs.</summary>
    public virtual void SetModelRefs(ModelManager modelManager)
    {
    }

    /// <summary>
    /// Why it would do nothing for this player; none where it helps. Support hears it at once, while the command itself waits until
    /// the player is there. The player may not have been here for long: only what is saved can be asked.
    /// </summary>
    public virtual string? FindObstacle() => null;
}
