namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Remembers how far the player is in a tutorial.</summary>
public sealed class SetTutorialCheckpointCommand(
    InventoryItemCollection inventory, string tutorialId, string checkpoint) : ModelCommand
{
    [JsonProperty("Inventory")] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty("TutorialId")] string _tutorialId = tutorialId;
    [JsonProperty("Checkpoint")] string _checkpoint = checkpoint;

    public SetTutorialCheckpointCommand() : this(null!, null!, null!) { }

    public override void Execute(ModelCommandContext context) =>
        _inventory!.Ref!.AsBlackboard().SetString(ItemType.TutorialCheckpoint, _tutorialId, _checkpoint);
}
