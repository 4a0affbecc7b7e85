namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Everything the player owns. No amount here can fall below zero.</summary>
public sealed class PlayerInventory : InventoryItemCollection
{
    public PlayerInventory()
    {
        WithValidator(new CorvelTransactionValidator());
        CharacterCatalog = new CharacterCatalog(this);
        ItemAmountChanged += HandleInventoryChanged;
    }

    [JsonIgnore]
    public ICharacterCatalog CharacterCatalog { get; }

    public bool ContainsPromotableCharacters(ICharacterUpgradeProvider characterProvider) =>
        Characters.Any(character => character.CanCharacterBePromotedLazy(this, characterProvider));

    public bool ContainsAnyLevelableCharacters(ICharacterUpgradeProvider characterProvider) =>
        CollectionHasAnyLevelableCharacters(characterProvider, Characters);

    public bool CollectionHasAnyLevelableCharacters(
        ICharacterUpgradeProvider characterProvider, IEnumerable<ICharacterItem> characters)
    {
        var ownedAmounts = new Dictionary<string, long>();
        return characters.Any(character => FastCanAffordToLevelUpCharacter(characterProvider, character, ownedAmounts));
    }

    /// <summary>Looks at the price alone. The amounts found are kept in the cache, which many characters can share.</summary>
    public bool FastCanAffordToLevelUpCharacter(
        ICharacterUpgradeProvider characterProvider, ICharacterItem character, Dictionary<string, long>? cachedItemAmounts)
    {
        if (character.Level >= character.MaxLevel || characterProvider.FindLevelDefinition(character.NextLevel) is not { } level)
            return false;
        cachedItemAmounts ??= [];
        foreach (var cost in level.Cost)
        {
            if (!cachedItemAmounts.TryGetValue(cost.DefinitionId, out var owned))
                cachedItemAmounts.Add(cost.DefinitionId, owned = GetAmountWithDefinitionId(cost.DefinitionId));
            if (owned < cost.AbsAmount) return false;
        }
        return true;
    }

    public bool CanAffordToLevelUpCharacter(
        IContentManager contentManager, ICharacterUpgradeProvider characterUpgradeProvider, ICharacterItem character) =>
        character.CanLevelUp(contentManager, this, characterUpgradeProvider) == LevelUpValidationResult.Ok;

    public void SetupForAnalytics(IAnalyticsManager? manager)
    {
        if (manager is null) return;
        foreach (var item in Entries)
            manager.RegisterAnalyzable(item, null);
    }

    public void SilenceAnalyticsForNextCommand(IReadOnlyCollection<ItemType>? filterItemTypes)
    {
        if (filterItemTypes is null) return;
        foreach (var item in Entries)
        {
            if (filterItemTypes.Contains(item.ItemType)) item.IgnoreAnalyticsForOneCommand();
        }
    }

    /// <summary>Another copy of a hero can make any of the others ready for promotion, or no longer so.</summary>
    void HandleInventoryChanged(ItemAmountChangedArgs<InventoryItem> args)
    {
        if (args.Entry.ItemType != ItemType.Character) return;
        // Whoever has just come is not among them yet.
        args.Entry.InvalidatePromotionStatus();
        foreach (var character in Characters)
            ((InventoryItem)character).InvalidatePromotionStatus();
    }
}
