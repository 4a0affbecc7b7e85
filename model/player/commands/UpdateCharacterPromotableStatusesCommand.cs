namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Finds out for every character whether it can be promoted, so that screens need not ask one by one.</summary>
public sealed class UpdateCharacterPromotableStatusesCommand : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory;

    public UpdateCharacterPromotableStatusesCommand() { }

    public UpdateCharacterPromotableStatusesCommand(InventoryItemCollection inventory) => _inventory = inventory.ToRef();

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventory!.Ref!;
        foreach (var character in inventory.Characters)
            ((InventoryItem)character).UpdatePromotableStatus(inventory, context.ContentManager.GetCharacterUpgradeProvider());
    }
}
