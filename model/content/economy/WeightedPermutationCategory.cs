namespace Corvel.Model.Ged;

/// <summary>One word that a loot drop accepts, such as a rarity, and how likely it is.</summary>
public sealed class WeightedPermutationCategory(string id, string categoryName, FixedPoint weight)
{
    public string Id { get; } = id;

    public string CategoryName { get; } = categoryName;

    public FixedPoint OriginalWeight { get; } = weight;

    /// <summary>The weight in force. It stays until it is adjusted again, also from one pull to the next.</summary>
    public FixedPoint AdjustedWeight { get; private set; } = weight;

    public void Adjust(FixedPoint weight) => AdjustedWeight = weight;
}
