namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>One battle team in the order of its places.</summary>
public sealed class BattleTeamSelectionModel : Model, IBattleTeamSelectionModel
{
    public const int MaxBattleTeamSize = 5;

    [JsonProperty("TeamSelection")]
    List<ModelRef<InventoryItem>> _teamSelection = [];

    [JsonProperty("Scope")]
    InventoryItemScope _scope = InventoryItemScope.Global;

    public IEnumerable<ICharacterItem> Characters => _teamSelection.Select(member => member.Ref!);

    public bool Full => _teamSelection.Count >= MaxBattleTeamSize;

    public int AverageTeamLevel
    {
        get
        {
            FixedPoint levels = 0;
            foreach (var character in Characters)
                levels += character.Level;
            return (int)FixedPoint.Round(levels / _teamSelection.Count);
        }
    }

    public long TeamPower => Characters.TeamPower();

    public bool AddItem(ModelRef<InventoryItem> item)
    {
        (item?.Ref).ThrowIfNull(nameof(item));
        ThrowIfNotAdmitted(item!.Ref!);
        if (Full || _teamSelection.Exists(member => member.RefId == item.RefId)) return false;
        _teamSelection.Add(item);
        return true;
    }

    public void Clear() => _teamSelection.Clear();

    public bool TryRemoveItem(InventoryItem item)
    {
        var place = _teamSelection.FindIndex(member => item.Equals(member.Ref));
        if (place < 0) return false;
        _teamSelection.RemoveAt(place);
        return true;
    }

    /// <summary>Whoever finds no place is left out.</summary>
    public void CopySelection(BattleTeamSelectionModel other)
    {
        foreach (var member in other._teamSelection)
            AddItem(member);
    }

    public void SetScope(InventoryItemScope scope) => _scope = scope;

    public bool IsScope(InventoryItemScope scope) => _scope == scope;

    /// <summary>Fails unless the item is a character from where this team may take its members.</summary>
    public void ThrowIfNotAdmitted(InventoryItem item)
    {
        if (!item.IsItemType(ItemType.Character))
            throw new InvalidOperationException(
                $"Trying to add a non character item to battle team with definition id {item.DefinitionId} and type {item.ItemType}");
        if ((item.Scope & _scope) == 0)
            throw new InvalidOperationException(
                $"Trying to add item with scope {item.Scope} to battle team selection with scope {_scope}");
    }
}
