namespace Corvel.Model.Ged;

/// <summary>Combines every word of each category with every word of the others.</summary>
public sealed class DepthList
{
    readonly List<IReadOnlyList<WeightedPermutationCategory>> _categories = [];

    public void Add(IReadOnlyList<WeightedPermutationCategory> words) => _categories.Add(words);

    /// <summary>
    /// The last category varies fastest. The order is that of the weights from which chance picks, and the words
    /// are shared: a weight that changes does so in all combinations.
    /// </summary>
    public List<WeightedPermutation> GetPermutations()
    {
        IEnumerable<IEnumerable<WeightedPermutationCategory>> combinations = [[]];
        foreach (var words in _categories)
            combinations = combinations.SelectMany(_ => words, (combination, word) => combination.Append(word));
        return [.. combinations.Select(combination => new WeightedPermutation(combination))];
    }
}
