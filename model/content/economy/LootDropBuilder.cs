/*
 * Turns the filters of a loot drop into weighted combinations of words, puts the items under them
 * and draws from them. Items must be sorted in before a pull; the overload that takes a pool does
 * both. With a pity definition, each pull first adjusts the weight of the desired word from the
 * count of misses, then draws, then updates that count. The count lives only in this object, so
 * the caller has to read it back with GetMissedPulls and keep it.
 */
namespace Corvel.Model.Ged;

/// <summary>Opens a loot drop: sorts all items by its filters once, then pulls as often as asked.</summary>
public sealed class LootDropBuilder
{
    const int ToPercentage = 100;

    /// <summary>
    /// Enum.GetValues sorts by value, which fixes the order of the filters and so the index of each
    /// combination. Renumbering the enum would change what the same random draws yield.
    /// </summary>
    static readonly LootDropCategoryType[] CategoryTypes = Enum.GetValues<LootDropCategoryType>();

    /// <summary>
    /// Read from Definition on first use and then kept, so replacing Definition later does not
    /// change the filters.
    /// </summary>
    readonly Lazy<IReadOnlyList<LootDropCategoryData>> _availableCategories;
    /// <summary>
    /// A failure while building is kept too: each later access throws the same exception again.
    /// </summary>
    readonly Lazy<WeightedPermutations> _weightedPermutations;
    int _missedPulls;

    /// <param name="gacha">Remembers the misses of earlier pulls; only needed with a pity definition.</param>
    public LootDropBuilder(IGachaModel? gacha, LootDropDefinition definition, LootDropPityDefinition? pityDefinition)
    {
        Gacha = gacha;
        Definition = definition;
        PityDefinition = pityDefinition;
        if (pityDefinition is not null)
        {
            gacha.ThrowIfNull(nameof(gacha));
            // Misses are counted per loot drop, not per pity definition.
            _missedPulls = gacha.GetAmountOfMissedPulls(definition.Id);
        }
        _availableCategories = new(() =>
        [
            .. from type in CategoryTypes
               let words = Definition.GetValueFor(type)
               where !string.IsNullOrEmpty(words)
               select new LootDropCategoryData(type, words),
        ]);
        _weightedPermutations = new(BuildPermutations);
    }

    public LootDropDefinition Definition { get; set; }

    public IGachaModel? Gacha { get; set; }

    public LootDropPityDefinition? PityDefinition { get; set; }

    public IReadOnlyList<LootDropCategoryData> AvailableCategories => _availableCategories.Value;

    public WeightedPermutations WeightedPermutations => _weightedPermutations.Value;

    /// <summary>The misses since the last hit, to be remembered for the next opening.</summary>
    public int GetMissedPulls() => _missedPulls;

    /// <summary>Sorts the items that the filters let through; must come before the first pull.</summary>
    public void SortDataEntriesToCategories(IReadOnlyCollection<IGameDataEntry> pool)
    {
        // The combinations outlive a sorting, so without this a second one would add the items
        // again.
        WeightedPermutations.ClearGameDataEntries();
        var anyAdded = false;
        foreach (var entry in pool)
        {
            // Entries that cannot drop are passed over. The |= operator always evaluates its right
            // side, so items are still added after the first success.
            if (entry is ILootDroppable droppable) anyAdded |= WeightedPermutations.TryAdd(entry, WordsOf(droppable));
        }
        if (!anyAdded)
            throw new InvalidOperationException(
                $"LootDrop error: No items were sorted into any category with {Definition.Id} "
                + $"Rules:[{DescribeFilters()}] UsedPoolSize:{pool.Count}");
    }

    /// <summary>
    /// Sorts the whole pool on each call; for several pulls from one pool, sort once and use the
    /// other overload.
    /// </summary>
    public IGameDataEntry PullGacha(IReadOnlyCollection<IGameDataEntry> pool, IRandomModel random)
    {
        SortDataEntriesToCategories(pool);
        return PullGacha(random);
    }

    /// <summary>Every pull takes exactly three draws from the random model, whatever the definition.</summary>
    public IGameDataEntry PullGacha(IRandomModel random)
    {
        if (random is null) throw new ArgumentException("Can't pull gacha with null random model");
        if (WeightedPermutations.Permutations.Count == 0)
            throw new InvalidOperationException("No permutations found for this gacha pull");

        random.Next(); // Nobody uses this draw, but the results of all later ones depend on it.
        // Must come before the weights are generated, or this pull would ignore its pity.
        var desiredIndex = AdjustWeightsForPity();
        var chosenIndex = random.WeightedNext(WeightedPermutations.GenerateWeights());
        IncrementMissedPulls(chosenIndex, desiredIndex);
        var entries = WeightedPermutations.Permutations[chosenIndex].Entries;
        // Drawn even when there is only one item, which keeps the number of draws constant.
        return entries[random.Next(entries.Count)];
    }

    /// <summary>
    /// After 4 misses another miss gives 5 and a hit gives 0. Without pity the count stays as it
    /// is.
    /// </summary>
    public void IncrementMissedPulls(int chosenIndex, int desiredIndex)
    {
        if (PityDefinition is not null) _missedPulls = chosenIndex == desiredIndex ? 0 : _missedPulls + 1;
    }

    /// <summary>The chance of the desired result after so many misses, from 0 to 1.</summary>
    public FixedPoint GeneratePityWeight(int missedPulls)
    {
        // With a base rate of 0.05, a curve value of 0.02 becomes 0.07, while 0.06 stays as it is.
        var pity = RequirePity();
        var sigmoid = Sigmoid(missedPulls - (int)pity.SigmaOffset);
        return sigmoid < pity.SigmaBaseRate ? sigmoid + pity.SigmaBaseRate : sigmoid;
    }

    /// <summary>
    /// Gives one half at x = 0. With a KFactor of 0.5, x = -4 gives 1 / (1 + e^2), about 0.12.
    /// </summary>
    public FixedPoint Sigmoid(int x) =>
        new FixedPoint(1) / (new FixedPoint(1) + FixedPoint.Exp(new FixedPoint(-x) * RequirePity().KFactor));

    WeightedPermutations BuildPermutations()
    {
        // Without this check DepthList would return one combination with no words at all.
        if (AvailableCategories.Count == 0)
            throw new InvalidOperationException($"Loot drop {Definition.Id} has no filter, so nothing can come out of it.");
        var words = new DepthList();
        // Two words in one filter and three in the next make six combinations.
        foreach (var category in AvailableCategories)
            words.Add(category.ParseWords());
        return new WeightedPermutations(words.GetPermutations());
    }

    /// <summary>
    /// Words come in the order of the filters; a filter for which the item has no word adds
    /// nothing, so the list can be shorter.
    /// </summary>
    List<string> WordsOf(ILootDroppable droppable)
    {
        var words = new List<string>();
        foreach (var category in AvailableCategories)
        {
            if (droppable.TryGetLootDropValue(category.CategoryType, out var word)) words.Add(word);
        }
        return words;
    }

    string DescribeFilters() =>
        string.Concat(AvailableCategories.Select(category => $"{category.CategoryType}:{category.WeightsData} "));

    int AdjustWeightsForPity()
    {
        // No combination has the index -1, so it stands for no desired result.
        if (PityDefinition is not { } pity) return -1;
        // The curve runs from 0 to 1, so a chance of 0.5 is passed on as 50.
        var desiredIndex = WeightedPermutations.PityAdjustWeights(
            pity.DesiredElement, GeneratePityWeight(_missedPulls) * ToPercentage);
        if (desiredIndex < 0)
            throw new InvalidOperationException("Could not find desired element " + pity.DesiredElement);
        return desiredIndex;
    }

    LootDropPityDefinition RequirePity() =>
        PityDefinition ?? throw new InvalidOperationException($"Loot drop {Definition.Id} is opened without pity.");
}
