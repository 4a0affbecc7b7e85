namespace Corvel.Model.Seed;

/// <summary>
/// Gives the generators behind random rewards. Asking changes nothing: a preview sees what the claim will bring, and the
/// claim then moves the seed on.
/// </summary>
public interface IRandomModelProvider
{
    /// <summary>A generator that depends on the id alone, however often something was claimed.</summary>
    RandomModel GenerateHashRandom(string? id);

    RandomModel GenerateRandom(SeedCategoryType category, string id);

    void IncrementSeed(SeedCategoryType category, string id);

    /// <summary>Moves every id of the category on.</summary>
    void IncrementCategorySeed(SeedCategoryType category);
}
