/*
 * Joins one word from each filter with the items sorted under them, and works out the weight with
 * which the combination is drawn. The words are shared with other combinations, so GetWeight reads
 * their current weights on each call.
 */
namespace Corvel.Model.Ged;

/// <summary>One combination of words, and the items that answer to all of them.</summary>
public sealed class WeightedPermutation
{
    public const int WeightAccuracyMultiplier = 100000;

    readonly List<WeightedPermutationCategory> _categories = [];
    readonly List<IGameDataEntry> _entries = [];

    public WeightedPermutation(IEnumerable<WeightedPermutationCategory> categories)
    {
        foreach (var category in categories)
            AddCategory(category);
    }

    public IReadOnlyList<WeightedPermutationCategory> Categories => _categories;

    public IReadOnlyList<IGameDataEntry> Entries => _entries;

    public void AddCategory(WeightedPermutationCategory category)
    {
        // A word may occur only once per combination, so two filters that both contain "Mega"
        // throw here.
        if (GetCategory(category.Id) is not null)
            throw new InvalidOperationException("Categories must be unique. Duplicated category found with Id: " + category.Id);
        _categories.Add(category);
    }

    public WeightedPermutationCategory? GetCategory(string id) => _categories.Find(category => category.Id == id);

    public WeightedPermutationCategory? GetCategoryWithCategoryName(string name) =>
        _categories.FindLast(category => category.CategoryName == name);

    public void AddGameData(IGameDataEntry entry) => _entries.Add(entry);

    /// <summary>
    /// Words and their adjusted weights stay.
    /// </summary>
    public void ClearGameDataEntries() => _entries.Clear();

    /// <summary>The sum of the weights of its words; 0 when no item answers to them.</summary>
    public int GetWeight()
    {
        if (_entries.Count == 0) return 0;
        // Weights of 70 and 0.5 give 7,050,000. A sum of weights above roughly 21,474 no longer
        // fits an int and throws instead of wrapping round.
        return checked((int)_categories.Sum(category => (long)(category.AdjustedWeight * WeightAccuracyMultiplier)));
    }
}
