namespace Corvel.Benchmarks;

/// <summary>
/// Somebody who plays the story straight through: wins each mission once, spends all that it pays on the heroes of the first
/// day, evenly, and does nothing else.
/// </summary>
sealed class NewPlayer
{
    readonly Arena arena;
    readonly ICharacterUpgradeProvider upgrades;
    readonly Dictionary<string, long> purse = [];

    public NewPlayer(Arena arena)
    {
        this.arena = arena;
        upgrades = (ICharacterUpgradeProvider)arena.Heroes;
        Team = [.. arena.Settings.GetConfig<string>("InitializePlayerCommand.StartingRoster").Split(',', StringSplitOptions.TrimEntries)];
        Earn(arena.Settings.GetConfig<string>("InitializePlayerCommand.StartingInventory"));
    }

    public string[] Team { get; }

    public int Level { get; private set; } = 1;

    /// <summary>Nobody is promoted on this road.</summary>
    int MaxLevel => Team.Min(hero => upgrades.GetMaxLevel(upgrades.GetStartingRarity(upgrades.GetDefinition(hero).Tier)));

    public void Earn(string reward)
    {
        foreach (var item in InventoryParser.ParseToItemDefinitions(reward, allowProperties: false))
        {
            if (item.ItemType == ItemType.Currency)
                purse[item.DefinitionId] = purse.GetValueOrDefault(item.DefinitionId) + item.ItemAmount;
        }
        while (TryLevelUp())
            Level++;
    }

    bool TryLevelUp()
    {
        var next = arena.Heroes.LevelDefinitions.FirstOrDefault(level => level.Level == Level + 1);
        if (next is null || Level == MaxLevel || next.Cost.Any(cost => purse.GetValueOrDefault(cost.DefinitionId) + (cost.ItemAmount * Team.Length) < 0))
            return false;
        foreach (var cost in next.Cost)
            purse[cost.DefinitionId] += cost.ItemAmount * Team.Length;
        return true;
    }
}
