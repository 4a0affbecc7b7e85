namespace Corvel.Benchmarks;

/// <summary>Finds the next star on the way to the best possible hero of a craft, who may need others with stars of their own.</summary>
/// <param name="best">The hero to whom all others of the craft give way.</param>
sealed class StarPlan(IEnumerable<InventoryItem> roster, string best, ICharacterUpgradeProvider upgrades)
{
    /// <summary>Whoever is easiest to find goes first.</summary>
    readonly List<InventoryItem> craft =
        [.. roster.Where(hero => hero.Faction == upgrades.GetColor(best)).OrderBy(hero => hero.Tier).ThenByDescending(hero => hero.Rarity).ThenBy(hero => hero.Level).ThenBy(hero => hero.RefId)];

    public RarityUpStep? FindNext()
    {
        var first = craft.Where(hero => hero.DefinitionId == best).MaxBy(hero => hero.Rarity);
        return (first is null ? null : Raise(first, [])) ?? PairUp();
    }

    /// <summary>Two of a kind are of more use as one with a star.</summary>
    RarityUpStep? PairUp() => craft
        .Where(hero => hero.Rarity == Rarity.Good)
        .GroupBy(hero => hero.DefinitionId)
        .Where(copies => copies.Count() > 1)
        .Select(copies => new RarityUpStep(copies.First(), [copies.Last()]))
        .FirstOrDefault();

    /// <returns>The hero's next star, or one that somebody needs who will make room for it.</returns>
    RarityUpStep? Raise(InventoryItem hero, HashSet<InventoryItem> taken)
    {
        if (hero.Rarity >= upgrades.GetMaxRarity(hero.Tier)) return null;
        taken = [.. taken, hero];
        var room = new List<InventoryItem>();
        foreach (var cost in upgrades.GetRarityDefinition(hero.Rarity).RarityCost!)
        {
            if (craft.Find(other => !taken.Contains(other) && MayGo(other, cost) && cost.CanUpgradeAUsingB(hero, other)) is not { } found)
                return Prepare(hero, cost, taken);
            taken.Add(found);
            room.Add(found);
        }
        return new(hero, room);
    }

    RarityUpStep? Prepare(InventoryItem hero, RarityCost cost, HashSet<InventoryItem> taken) => craft
        .Where(other => !taken.Contains(other) && MayGo(other, cost) && other.Rarity < cost.Cost && (!cost.SameCharacter || other.DefinitionId == hero.DefinitionId))
        .OrderByDescending(other => other.Rarity)
        .Select(other => Raise(other, taken))
        .FirstOrDefault(step => step is not null);

    /// <summary>Doubles of the best are needed for the best.</summary>
    bool MayGo(InventoryItem other, RarityCost cost) => cost.SameCharacter || other.DefinitionId != best;
}
