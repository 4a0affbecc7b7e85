namespace Corvel.UI.Character;

/// <summary>How heroes of each tier rise.</summary>
public sealed class PromotionInfoViewModel(ICharacterUpgradeProvider characterUpgradeProvider) : IViewModel
{
    public PromotionInfoTierViewModel GoodTier { get; } = new(Tier.Cool, "Hero_BramTolliver", characterUpgradeProvider);

    public PromotionInfoTierViewModel AwesomeTier { get; } = new(Tier.Awesome, "Hero_MartaKiln", characterUpgradeProvider);

    public PromotionInfoTierViewModel MegaTier { get; } = new(Tier.Mega, "Hero_OldCorrigan", characterUpgradeProvider);
}

/// <summary>One tier, with a hero as its example.</summary>
public sealed class PromotionInfoTierViewModel(Tier tier, string characterId, ICharacterUpgradeProvider characterUpgradeProvider) : IViewModel
{
    public bool Expanded { get; private set; }

    public string TitleKey => $"Tier.{tier}";

    public int MaxLevel => characterUpgradeProvider.GetMaxLevel(characterUpgradeProvider.GetMaxRarity(tier));

    /// <summary>The first star that needs a double, and the first that takes anybody of the craft.</summary>
    public IEnumerable<PromotionInfoStepViewModel> Examples
    {
        get
        {
            var definition = characterUpgradeProvider.GetDefinition(characterId);
            return characterUpgradeProvider.RarityDefinitions
                .Where(rarity => rarity.Rarity >= characterUpgradeProvider.GetStartingRarity(tier) && rarity.Rarity < characterUpgradeProvider.GetMaxRarity(tier))
                .DistinctBy(rarity => rarity.RarityCost![0].SameCharacter)
                .Select(rarity => new PromotionInfoStepViewModel(
                    new(new(SameCharacter: true, rarity.Rarity), definition), [.. rarity.RarityCost!.Select(cost => new PromotionCostViewModel(cost, definition))]));
        }
    }

    public void Toggle() => Expanded = !Expanded;
}

/// <summary>Who rises, and who has to make room.</summary>
public sealed record PromotionInfoStepViewModel(PromotionCostViewModel Hero, IReadOnlyList<PromotionCostViewModel> Costs) : IViewModel;
