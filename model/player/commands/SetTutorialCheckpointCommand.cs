namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Remembers how far the player is in a tutorial.</summary>
public sealed class SetTutorialCheckpointCommand : ModelCommand
{
    [JsonProperty("Inventory")]
    ModelRef<InventoryItemCollection>? _inventory;

    [JsonProperty("TutorialId")]
    string _tutorialId = null!;

    [JsonProperty("Checkpoint")]
    string _checkpoint = null!;

    public SetTutorialCheckpointCommand()
    {
    }

    public SetTutorialCheckpointCommand(InventoryItemCollection inventory, string tutorialId, string checkpoint)
    {
        _inventory = inventory.ToRef();
        _tutorialId = tutorialId;
        _checkpoint = checkpoint;
    }

    public override void Execute(ModelCommandContext context) =>
        _inventory!.Ref!.AsBlackboard()!.SetString(ItemType.TutorialCheckpoint, _tutorialId, _checkpoint);
}
