namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>Loads the place where the player's notifications are kept, or makes one for a player who has none.</summary>
public sealed class LoadBasicIntermediaryCommand : ModelCommand
{
    public Guid IntermediaryId { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        if (IntermediaryId != Guid.Empty)
            context.LoadSharedModel(IntermediaryId);
        else
            context.CreateSharedModel(new BasicIntermediarySharedModel());
    }
}
