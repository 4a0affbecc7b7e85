namespace Corvel.Model.Ged;

using System.Globalization;

/// <summary>A filter of a loot drop that is in use.</summary>
public readonly record struct LootDropCategoryData(LootDropCategoryType CategoryType, string WeightsData)
{
    /// <summary>The words of the filter; one without a weight of its own, or with more than that behind it, weighs 1.</summary>
    public List<WeightedPermutationCategory> ParseWords()
    {
        var words = new List<WeightedPermutationCategory>();
        foreach (var entry in WeightsData.Split(','))
        {
            var pieces = entry.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (pieces.Length == 0)
                throw new FormatException($"The {CategoryType} filter \"{WeightsData}\" has an empty entry between two commas.");
            FixedPoint weight = pieces.Length == 2 ? double.Parse(pieces[1], CultureInfo.InvariantCulture) : 1;
            words.Add(new WeightedPermutationCategory(pieces[0], CategoryType.ToString(), weight));
        }
        return words;
    }
}
