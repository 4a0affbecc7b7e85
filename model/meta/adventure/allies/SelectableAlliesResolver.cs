/*
 * Picks up to three random allies in two steps. GetCandidates narrows the characters to the
 * allowed tiers, then ResolveAllies draws from that list and turns each drawn definition into an
 * item with a random level and rarity. The draws share one random model, which is saved with the
 * resolver.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>Draws those who offer to come along.</summary>
public interface ISelectableAlliesResolver
{
    /// <summary>Those of the tiers, which are given by name and separated by commas.</summary>
    List<CharacterDefinition> GetCandidates(IEnumerable<CharacterDefinition> characters, string allowedTiersParam);

    /// <summary>At most three, all different. Who is drawn leaves the candidates.</summary>
    List<InventoryItem> ResolveAllies(
        List<CharacterDefinition> candidates,
        ICharacterUpgradeProvider upgradeProvider,
        IModelManager modelManager,
        int levelRangeMin,
        int levelRangeMax);
}

/// <inheritdoc />
public sealed class SelectableAlliesResolver : ISelectableAlliesResolver
{
    const int OptionCount = 3;

    [JsonProperty]
    RandomModel _randomModel = null!;

    /// <summary>
    /// Leaves the random model null; deserialization must fill it before ResolveAllies draws.
    /// </summary>
    public SelectableAlliesResolver()
    {
    }

    public SelectableAlliesResolver(RandomModel randomModel)
    {
        randomModel.ThrowIfNull(nameof(randomModel));
        _randomModel = randomModel;
    }

    public List<CharacterDefinition> GetCandidates(IEnumerable<CharacterDefinition> characters, string allowedTiersParam)
    {
        characters.ThrowIfNull(nameof(characters));
        allowedTiersParam.ThrowIfNull(nameof(allowedTiersParam));
        var tiers = new OrderedSet<Tier>(allowedTiersParam.Split(',').Select(ParseTier));
        // A new list, so that ResolveAllies can take from it without changing the source
        // characters.
        var candidates = characters.Where(character => tiers.Contains(character.Tier)).ToList();
        return candidates.Count > 0
            ? candidates
            : throw new InvalidOperationException($"No candidates available in game data for tiers {string.Join(',', tiers)}");
    }

    public List<InventoryItem> ResolveAllies(
        List<CharacterDefinition> candidates,
        ICharacterUpgradeProvider upgradeProvider,
        IModelManager modelManager,
        int levelRangeMin,
        int levelRangeMax)
    {
        candidates.ThrowIfNullOrEmpty(nameof(candidates));
        upgradeProvider.ThrowIfNull(nameof(upgradeProvider));
        modelManager.ThrowIfNull(nameof(modelManager));
        if (levelRangeMax < levelRangeMin)
            throw new ArgumentException(
                $"Level range maximum {levelRangeMax} was smaller than level range minimum {levelRangeMin}.");
        // Checking the minimum is enough, since the maximum is not below it by now.
        if (levelRangeMin < 0)
            throw new ArgumentException($"Level range must not be negative. Min: {levelRangeMin}, Max: {levelRangeMax}");

        var allies = new List<InventoryItem>();
        while (allies.Count < OptionCount && candidates.Count > 0)
        {
            // Removing the drawn entry keeps it from being drawn again and lets the loop end when
            // there are fewer than three candidates.
            var definition = _randomModel.GetRandomElement(candidates, remove: true);
            var highest = upgradeProvider.GetMaxLevel(upgradeProvider.GetMaxRarity(definition.Tier));
            // Both bounds are capped at the character's highest level, and the + 1 keeps the top
            // level in the draw. With a range of 10 to 20 and a highest of 15, levels 10 to 15 can
            // come up; with 30 to 40, just 15.
            var level = _randomModel.Next(
                System.Math.Min(levelRangeMin, highest), System.Math.Min(levelRangeMax, highest) + 1);
            var rarity = GetRandomRarity(definition.Tier, level, upgradeProvider);

            var ally = modelManager.Create<InventoryItem>();
            ally.SetScope(InventoryItemScope.Adventure);
            ally.InitCharacterWithDefinition(definition, upgradeProvider);
            ally.SetRarity(rarity, upgradeProvider);
            ally.SetLevelAndUpdateCharacterNonSerializedFields(level, upgradeProvider);
            allies.Add(ally);
        }
        return allies;
    }

    /// <summary>One that reaches the level, or any above it.</summary>
    Rarity GetRandomRarity(Tier tier, int level, ICharacterUpgradeProvider upgradeProvider)
    {
        var range = upgradeProvider.GetTierDefinition(tier);
        // Takes the first rarity of the tier, from low to high, whose MaxLevel reaches the level.
        // With maxima of 10, 20 and 30, level 15 gives the second. When none reaches it, the
        // tier's highest is taken.
        var lowest = upgradeProvider.RarityDefinitions
            .Where(rarity => rarity.Rarity >= range.StartingRarity && rarity.Rarity <= range.MaxRarity)
            .OrderBy(rarity => rarity.Rarity)
            .FirstOrDefault(rarity => rarity.MaxLevel >= level)?.Rarity ?? range.MaxRarity;
        // The draw is over numbers, so the values from lowest to MaxRarity must be defined
        // rarities without gaps.
        return (Rarity)_randomModel.Next((int)lowest, (int)range.MaxRarity + 1);
    }

    static Tier ParseTier(string text) => EnumExtensions.TryParseMember(text, out Tier tier)
        ? tier
        : throw new InvalidOperationException($"Tier value could not be parsed from string {text}");
}
