namespace Corvel.Model;

/// <summary>
/// Multiplies a base stat by the factors of every level and rarity that a fighter has gained. Each product is cut
/// to 16 fraction bits, so the order of the factors is part of the result.
/// </summary>
public abstract class EntityProvider : IEntityProvider, IContentProvider
{
    /// <summary>A factor never weakens, and never triples at one step: anything else is a slip of content.</summary>
    public static bool IsMultiplierValid(FixedPoint multiplier) => multiplier >= 1 && multiplier < 3;

    public virtual FixedPoint GetTotalAttack(FixedPoint baseAttack, int level, Rarity rarity)
    {
        if (baseAttack <= 0) throw new InvalidOperationException($"Invalid base attack value {baseAttack}");
        var levels = Product(level, GetLevelAttackMultiplier, "Attack level");
        var rarities = Product((int)rarity, step => GetRarityAttackMultiplier((Rarity)step), "Attack rarity");
        return baseAttack * levels * rarities;
    }

    public virtual FixedPoint GetTotalHealth(FixedPoint baseHealth, int level, Rarity rarity)
    {
        if (baseHealth <= 0) throw new InvalidOperationException($"Invalid base health value {baseHealth}");
        var levels = Product(level, GetLevelHealthMultiplier, "Health level");
        var rarities = Product((int)rarity, step => GetRarityHealthMultiplier((Rarity)step), "Health rarity");
        return baseHealth * levels * rarities;
    }

    public virtual IEnumerable<IValidData> GetDataForValidation() => [];

    public virtual IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>();

    protected abstract FixedPoint GetLevelAttackMultiplier(int level);

    protected abstract FixedPoint GetLevelHealthMultiplier(int level);

    protected abstract FixedPoint GetRarityAttackMultiplier(Rarity rarity);

    protected abstract FixedPoint GetRarityHealthMultiplier(Rarity rarity);

    /// <summary>The first step is the base itself and has no factor.</summary>
    static FixedPoint Product(int lastStep, Func<int, FixedPoint> multiplierOf, string name)
    {
        FixedPoint product = 1;
        for (var step = 2; step <= lastStep; step++)
        {
            var multiplier = multiplierOf(step);
            if (!IsMultiplierValid(multiplier))
                throw new InvalidOperationException($"{name} multiplier {multiplier} value is invalid");
            product *= multiplier;
        }
        return product;
    }
}
