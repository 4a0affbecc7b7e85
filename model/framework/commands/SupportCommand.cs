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
}
