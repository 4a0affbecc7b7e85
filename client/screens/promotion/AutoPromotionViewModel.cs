namespace Corvel.UI.Character;

/// <summary>What happens when all doubles make room for each other.</summary>
public sealed class AutoPromotionViewModel : IViewModel
{
    readonly IRarityUpStep[] _possiblePromotions;
    readonly ILocalizationProvider _localization;

    public AutoPromotionViewModel(
        IAutoPromotionManager autoPromotionManager,
        ICharacterItemInventory playerInventory,
        ICharacterUpgradeProvider characterUpgradeProvider,
        IReadOnlyCollection<Tier> tiers,
        ILocalizationProvider localization)
    {
        _localization = localization;
        autoPromotionManager.TryCreatePromotions(out var steps, character => tiers.Contains(character.Tier));
        _possiblePromotions = [.. steps];
        AggregatedAutoPromotionEntries =
        [
            .. _possiblePromotions
                .Where(step => step.ParticipantToPromote.State != PromotionState.UsedAsPayment)
                .GroupBy(step => step.ParticipantToPromote.CharacterRefId)
                .Select(steps => new AutoPromotionEntryViewModel(
                    (InventoryItem)playerInventory.Characters.First(character => character.RefId == steps.Key), characterUpgradeProvider, steps.Count()))
                .OrderByDescending(entry => entry.PostPromotionCharacter.Rarity),
        ];
    }

    /// <summary>One for each hero who rises and stays, the highest first.</summary>
    public IReadOnlyList<AutoPromotionEntryViewModel> AggregatedAutoPromotionEntries { get; }

    public string Text => _localization.Get(
        "Autopromotion.Confirm.Text", AggregatedAutoPromotionEntries.Count, _possiblePromotions.Sum(step => step.CharactersToUse.Count));

    /// <summary>In the order in which they build on each other.</summary>
    public IReadOnlyList<IRarityUpStep> GetPromotions() => _possiblePromotions;
}

/// <summary>A hero who rises, and how they are afterwards.</summary>
public sealed class AutoPromotionEntryViewModel(InventoryItem character, ICharacterUpgradeProvider characterUpgradeProvider, int promotions) : IViewModel
{
    /// <summary>A copy: the hero of the roster will have changed by the time the results are shown.</summary>
    public InventoryItem PrePromotionCharacter { get; } = character.CreatePromotedCopy(0, characterUpgradeProvider);

    public InventoryItem PostPromotionCharacter { get; } = character.CreatePromotedCopy(promotions, characterUpgradeProvider);

    public int NextMaxLevel => characterUpgradeProvider.GetMaxLevel(PostPromotionCharacter.Rarity);
}

/// <summary>Who has risen.</summary>
public sealed record AutoPromotionResultsViewModel(IReadOnlyList<AutoPromotionEntryViewModel> PostPromotionEntries) : IViewModel;
