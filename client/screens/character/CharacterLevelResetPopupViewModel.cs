namespace Corvel.UI.Character;

/// <summary>A character before and after starting over, and what comes back for it.</summary>
public sealed class CharacterLevelResetPopupViewModel(ICharacterUpgradeProvider characterProvider, InventoryItem originalCharacter) : IViewModel
{
    public InventoryItem OriginalCharacter { get; } = originalCharacter;

    public InventoryItem ResultingCharacter { get; } = originalCharacter.CreateCopyAtFirstLevel(characterProvider);

    public IReadOnlyList<ItemAmountDefinition> ReturnedResources { get; } =
        [.. characterProvider.GetCumulativeLevelUpCosts(originalCharacter.Level, absoluteAmounts: true).Where(cost => cost.ItemAmount > 0)];

    /// <summary>Whoever comes here has levels to lose.</summary>
    public bool HasChange => true;
}
