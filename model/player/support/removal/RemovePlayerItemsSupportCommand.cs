namespace Corvel.Model.Inventory.SupportCommands;

using Newtonsoft.Json;

/// <summary>Customer support takes away whatever a search finds. What cannot be removed is logged, and the rest still goes.</summary>
public sealed class RemovePlayerItemsSupportCommand : SupportCommand
{
    /// <summary>Nobody is left with fewer heroes.</summary>
    public const int MinimumCharacters = 5;

    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] string? _itemsToRemove;
    [JsonProperty] long _amount;
    [JsonProperty] string? _formula;

    public RemovePlayerItemsSupportCommand() { }

    /// <param name="itemsToRemove">A text for <see cref="InventorySearchUtility"/>.</param>
    public RemovePlayerItemsSupportCommand(PlayerModel player, string itemsToRemove, long amount) =>
        (_player, _itemsToRemove, _amount) = (player.ToRef(), itemsToRemove, amount);

    /// <param name="formula">Items as rewards are written.</param>
    public RemovePlayerItemsSupportCommand(PlayerModel player, string formula) => (_player, _formula) = (player.ToRef(), formula);

    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    /// <summary>Fewer than wanted are still a help, and so is a part of a list.</summary>
    public override string? FindObstacle()
    {
        var reasons = new List<string>();
        var items = string.IsNullOrEmpty(_formula) ? ParseFromString(reasons.Add) : ParseFromFormula(reasons.Add);
        return items.Any(item => _player.GetRequired().MainInventory.GetAmountWithDefinitionId(item.DefinitionId) > 0) ? null
            : reasons.FirstOrDefault() ?? $"The player has nothing of {_itemsToRemove ?? _formula}";
    }

    public override void Execute(ModelCommandContext context)
    {
        void Report(string message) => context.BroxContext.LoggingService.Error(() => message);
        foreach (var item in string.IsNullOrEmpty(_formula) ? ParseFromString(Report) : ParseFromFormula(Report))
            RemoveItem(context, item, Report);
    }

    IReadOnlyList<ItemAmountDefinition> ParseFromString(Action<string> report)
    {
        if (_amount == 0)
            report("RemovePlayerItemsSupportCommandamount parameter cannot be zero.");
        else if (string.IsNullOrEmpty(_itemsToRemove))
            report("RemovePlayerItemsSupportCommand received an empty string instead of itemsString");
        else if (InventorySearchUtility.TryParseSearchString(_itemsToRemove, _amount, out var item, out var fault))
            return [item];
        else
            report(fault);
        return [];
    }

    IReadOnlyList<ItemAmountDefinition> ParseFromFormula(Action<string> report)
    {
        if (!InventoryParser.TryParseToItemDefinitions(_formula!, out var items, allowProperties: true))
            report("Could not parse reward string: " + _formula);
        else if (items.Count == 0)
            report("Given formula string yielded no results : " + _formula);
        return items ?? [];
    }

    void RemoveItem(ModelCommandContext context, ItemAmountDefinition item, Action<string> report)
    {
        var player = _player.GetRequired();
        if (!RemovableItemTypes.IsRemovable(item.ItemType))
            report($"Item type {item.ItemType} cannot be removed via RemovePlayerItemsSupportCommand.");
        else if (!item.ItemType.IsUniqueType())
        {
            var inventory = player.MainInventory;
            var held = inventory.ItemsOfType(item.ItemType).FirstOrDefault(held => held.DefinitionId == item.DefinitionId);
            var amount = held is null ? 0 : System.Math.Min(item.AbsAmount, inventory.GetAmount(held));
            if (amount > 0) inventory.Receive(InventoryParser.CreateInventoryFromDefinitions([item with { ItemAmount = -amount }], context.ContentManager, context.ModelService));
            if (amount < item.AbsAmount) report($"Found {amount} out of {item.AbsAmount} {item.ItemType} items with id: {item.DefinitionId}. {item.AbsAmount - amount} are missing.");
        }
        else
        {
            InventorySearchUtility.TryFindSeparateUniqueItems(player.MainInventory, item, out var found, out var fault);
            foreach (var one in found)
            {
                if (TryRemoveUniqueItem(one, player, context)) continue;
                fault += $"\nCould not remove character with id {item.DefinitionId} because player has {MinimumCharacters} characters or less!";
                break;
            }
            if (fault.Length > 0) report(fault);
        }
    }

    /// <summary>Whoever goes leaves teams, table and portal, and takes nobody's clothes along; clothes are taken off first.</summary>
    static bool TryRemoveUniqueItem(InventoryItem item, PlayerModel player, ModelCommandContext context)
    {
        var inventory = player.MainInventory;
        if (item.ItemType == ItemType.Character)
        {
            if (inventory.Characters.Count() <= MinimumCharacters) return false;
            player.RelieveOfDuties(item, context.ContentManager);
        }
        else
        {
            foreach (var wearer in inventory.Characters.Cast<InventoryItem>().Where(wearer => wearer.EquippedItems.Contains(item)).ToList())
                wearer.RemoveEquipmentAtSlot(item.EquipmentSlot);
        }
        inventory.Remove(item);
        player.RefreshGamingTable(context.ContentManager);
        return true;
    }
}
