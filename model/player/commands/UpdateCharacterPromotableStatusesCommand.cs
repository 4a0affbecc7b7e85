namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Finds out for every character whether it can be promoted, so that screens need not ask one by one.</summary>
public sealed class UpdateCharacterPromotableStatusesCommand(InventoryItemCollection inventory) : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();

    public UpdateCharacterPromotableStatusesCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventory!.Ref!;
        var characters = context.ContentManager.GetCharacterUpgradeProvider();
        // Who has played for years has hundreds of copies of each hero, and all of one rarity have the same prospects.
        foreach (var copies in inventory.Characters.Cast<InventoryItem>().GroupBy(character => (character.DefinitionId, character.Rarity)))
        {
            var first = copies.First();
            first.UpdatePromotableStatus(inventory, characters);
            foreach (var copy in copies) copy.LazyPromotableStatus = first.LazyPromotableStatus;
        }
    }
}
