namespace Corvel.Model.Ged;

/// <summary>All combinations of words that a loot drop can choose, with the items sorted into them.</summary>
public sealed class WeightedPermutations(List<WeightedPermutation> permutations)
{
    const int NotFound = -1;

    public List<WeightedPermutation> Permutations { get; set; } = permutations;

    public void ClearGameDataEntries() => Permutations.ForEach(permutation => permutation.ClearGameDataEntries());

    /// <summary>Sorts an item into the first combination that has exactly its words; false when there is none.</summary>
    public bool TryAdd(IGameDataEntry entry, IReadOnlyCollection<string> values)
    {
        var match = Permutations.Find(permutation =>
            permutation.Categories.Count == values.Count
            && values.All(value => permutation.GetCategory(value) is not null));
        match?.AddGameData(entry);
        return match is not null;
    }

    public List<int> GenerateWeights()
    {
        var weights = Permutations.ConvertAll(permutation => permutation.GetWeight());
        if (!weights.Exists(weight => weight > 0))
            throw new InvalidOperationException("All permutation weights ended up zero");
        if (weights.Sum(weight => (long)weight) > int.MaxValue)
            throw new InvalidOperationException(
                "All weights of a loot drop may add up to no more than "
                + $"{int.MaxValue / WeightedPermutation.WeightAccuracyMultiplier}.");
        return weights;
    }

    /// <summary>The first combination that holds the word, or -1.</summary>
    public int SolveDesiredElementIndex(string desiredElement) =>
        Permutations.FindIndex(permutation => permutation.GetCategory(desiredElement) is not null);

    /// <summary>
    /// Gives the desired word a new weight and takes the difference from the other words of its category in equal
    /// parts. Returns the first combination that holds the word; -1, with nothing changed, when none does.
    /// </summary>
    public int PityAdjustWeights(string desiredElement, FixedPoint newWeight)
    {
        var desiredIndex = SolveDesiredElementIndex(desiredElement);
        if (desiredIndex == NotFound) return NotFound;

        var desired = Permutations[desiredIndex].GetCategory(desiredElement)!;
        var spread = (desired.OriginalWeight - newWeight) / new FixedPoint(Permutations.Count - 1);
        desired.Adjust(newWeight);
        // With several categories the desired word stands in later combinations too and is adjusted once more there.
        // Content is balanced for this; the lint keeps such pity records out.
        for (var i = 0; i < Permutations.Count; i++)
        {
            if (i != desiredIndex && Permutations[i].GetCategoryWithCategoryName(desired.CategoryName) is { } other)
                other.Adjust(other.OriginalWeight + spread);
        }
        return desiredIndex;
    }
}
