/*
 * Computes an item's weight from a formula in the pool definition, fed with numbers about the
 * player's characters. The constructor works out RainbowIndex, SetPool the TSE of each item and
 * their total, and GetWeightForItem adds the item's own variables and evaluates. SetPool has to
 * run first, and again for another pool. The numbers are snapshots: characters gained later change
 * TSE only at the next SetPool, and RainbowIndex not at all for this instance.
 */
namespace Corvel.Model.Gacha;

/// <summary>Weighs items by a rule of the pool about what the player already has of them, and of all colours.</summary>
public sealed class VariableProbabilityWeightResolver : IWeightResolver
{
    const int MaxRainbowIndex = 5;

    static readonly FixedPoint SurplusShare = 0.05;
    static readonly FixedPoint SurplusDecay = 0.8;

    readonly IVariableProbabilityProvider _provider;
    readonly PlayerInventory _inventory;
    readonly ExpressionEvaluator _evaluator = new();
    readonly Dictionary<string, int> _availablePool = [];
    string? _probabilityFunction;
    int _totalTSE;

    public VariableProbabilityWeightResolver(IVariableProbabilityProvider provider, PlayerInventory inventory)
    {
        _provider = provider;
        _inventory = inventory;
        var rainbowIndex = CalculateRainbowIndex();
        _evaluator.SetVariable("RainbowIndex", () => rainbowIndex);
    }

    public void SetPool(IReadOnlyList<GachaPoolItem> pool, GachaPoolDefinition poolDefinition)
    {
        if (!poolDefinition.UseVariableProbability)
            throw new InvalidOperationException(
                "Tried to set pool in VariableProbabilityWeightResolver with a GachaPoolDefinition with id: "
                + $"{poolDefinition.Id} which has UseVariableProbability set to false");
        _availablePool.Clear();
        // Add throws on a repeated key, so an item id may occur only once in a pool.
        foreach (var item in pool)
            _availablePool.Add(item.ItemId, CalculateTSE(item.ItemId));
        _totalTSE = _availablePool.Values.Sum();
        _probabilityFunction = poolDefinition.VariableProbabilityFunction;
        // PoolCountMinusOne is held at 1 or more, so a formula can divide by it even when the pool
        // has a single item.
        _evaluator
            .SetVariable("TotalTSE", () => _totalTSE)
            .SetVariable("PoolCount", () => _availablePool.Count)
            .SetVariable("PoolCountMinusOne", () => System.Math.Max(_availablePool.Count - 1, 1));
    }

    public int GetWeightForItem(GachaPoolItem poolItem)
    {
        if (_probabilityFunction is null)
            throw new InvalidOperationException(
                "The pool must be set first before calculating a weight for an individual item in a pool. "
                + $"Tried to get weight for item with id: {poolItem.ItemId}");
        if (!_availablePool.TryGetValue(poolItem.ItemId, out var tse))
            throw new InvalidOperationException(
                $"Tried to get weight for item: {poolItem.ItemId} which was not part of the currently set pool.");
        // TSEExcluded is the total of the other items: in a pool with 3, 1 and 2, the first item
        // has TSE 3 and TSEExcluded 6 - 3 = 3.
        _evaluator.SetVariable("TSE", () => tse).SetVariable("TSEExcluded", () => _totalTSE - tse);
        return (int)(FixedPoint)_evaluator.EvaluateValue(_probabilityFunction);
    }

    /// <summary>What the player's copies of the character are worth together; somebody new counts as one.</summary>
    int CalculateTSE(string characterId) => System.Math.Max(1, _inventory.FindCharactersByDefinitionId(characterId)
        .Sum(character => _provider.GetTSEForRarity(character.Rarity)));

    /// <summary>
    /// How far the player has the best characters of every colour: the number of the colour with the fewest, and a little
    /// for each that the other colours have more.
    /// </summary>
    FixedPoint CalculateRainbowIndex()
    {
        var best = _inventory.Characters.Where(character => character.Tier == Tier.Mega).ToList();
        // Copies of one character count once, and a colour without any gives 0, which then is the
        // fewest.
        var counts = Enum.GetValues<FactionColor>()
            .Select(faction => best.Where(character => character.Faction == faction).DistinctBy(character => character.DefinitionId).Count())
            .ToList();
        var fewest = counts.Min();
        if (fewest > MaxRainbowIndex) return MaxRainbowIndex;
        FixedPoint surplus = 0;
        // Each further character adds less. If the counts were 2, 4 and 3, the surplus would be
        // (0.8 + 0.64) + 0.8 = 2.24, and the index 2 + 0.05 * 2.24 = 2.112.
        foreach (var count in counts)
        {
            for (var i = 1; i <= count - fewest; i++)
                surplus += FixedPoint.Pow(SurplusDecay, i);
        }
        return FixedPoint.Min(MaxRainbowIndex, fewest + SurplusShare * surplus);
    }
}
