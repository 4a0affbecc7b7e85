namespace Corvel.Model.Inventory.Scrapping;

/// <summary>Knows which characters the player can do without, and what they bring.</summary>
public sealed class ItemScrapper
{
    readonly IInventoryModel _inventory;
    readonly ITeamSelectionStorage _teamSelection;
    readonly IContentManager _contentManager;
    readonly IModelManager? _modelManager;

    /// <param name="modelManager">None for a preview, whose rewards are only looked at.</param>
    public ItemScrapper(
        IInventoryModel inventory, ITeamSelectionStorage teamSelection, IContentManager contentManager, IModelManager? modelManager)
    {
        inventory.ThrowIfNull(nameof(inventory));
        teamSelection.ThrowIfNull(nameof(teamSelection));
        contentManager.ThrowIfNull(nameof(contentManager));
        _inventory = inventory;
        _teamSelection = teamSelection;
        _contentManager = contentManager;
        _modelManager = modelManager;
    }

    IEnumerable<ScrapExchangeDefinition> ScrappableDefinitions =>
        _contentManager.GetGameData().ScrapExchangeDefinitions.Where(definition => definition.RarityCanBeScrapped);

    public IEnumerable<Rarity> GetScrappableCharacterRarities() =>
        ScrappableDefinitions.Select(definition => definition.TargetRarity);

    public IReadOnlyDictionary<Tier, HashSet<Rarity>> GetScrappableRaritiesForTiers() => ScrappableDefinitions
        .GroupBy(definition => definition.TargetTier, definition => definition.TargetRarity)
        .ToOrderedDictionary(tier => tier.Key, tier => tier.ToHashSet());

    /// <summary>One who must stay keeps all of them.</summary>
    public bool CanScrapCharacters(IReadOnlyCollection<InventoryItem> characters) =>
        characters.Count > 0
        && characters.All(ValidItem)
        && _inventory.ValidateTransaction(CreateRemoval(characters));

    public bool ValidItem(InventoryItem item) =>
        ItemIsValidType(item)
        && CharacterIsValidRarity(item)
        && CharacterRarityMeetsTierScrappingRequirement(item)
        && CharacterIsValidBattleTeam(item)
        && CharacterIsNotInGamingTable(item);

    public static bool ItemIsValidType(InventoryItem item) => item.IsItemType(ItemType.Character);

    public static bool CharacterIsNotInGamingTable(InventoryItem character) => !character.IsGamingTableLevelActive;

    /// <summary>What is paid for a rarity differs from tier to tier, so one record has to name both.</summary>
    public bool CharacterIsValidRarity(InventoryItem character) => ScrappableDefinitions.Any(
        definition => definition.TargetRarity == character.Rarity && definition.TargetTier == character.Tier);

    public bool CharacterIsValidBattleTeam(InventoryItem character) =>
        !_teamSelection.IsCharacterInBattleTeamWithScope(character, InventoryItemScope.Global);

    /// <summary>Of the best characters only copies can go, once another copy has come all the way; all others go when they have.</summary>
    public bool CharacterRarityMeetsTierScrappingRequirement(InventoryItem character) => character.Tier != Tier.Mega
        ? character.IsMaxRarity
        : !character.IsMaxRarity
            && _inventory.AsCharacterInventory.FindCharactersByDefinitionId(character.DefinitionId)
                .Any(copy => copy.Rarity == copy.MaxRarity);

    public static InventoryItemTransaction CreateRemoval(IEnumerable<InventoryItem> characters)
    {
        var removal = new InventoryItemTransaction();
        foreach (var character in characters)
            removal.Add(character, -1);
        return removal;
    }

    /// <param name="resetLevelResources">Whether the price of the characters' levels comes back too.</param>
    public InventoryItemTransaction GetScrapRewards(IReadOnlyCollection<InventoryItem> characters, bool resetLevelResources)
    {
        if (!characters.All(ValidItem)) throw new InvalidOperationException("Character not valid for scrapping");
        var rewards = new InventoryItemCollection();
        if (resetLevelResources) rewards.CommitTransaction(GetLevelResources(characters));
        foreach (var character in characters)
            rewards.CommitTransaction(CreateTransaction(GetExchange(character)));
        return rewards.CreateTransaction();
    }

    public InventoryItemTransaction GetLevelResources(IEnumerable<InventoryItem> characters)
    {
        var provider = _contentManager.GetCharacterUpgradeProvider();
        return CreateTransaction(characters.SelectMany(
            character => provider.GetCumulativeLevelUpCosts(character.Level, absoluteAmounts: true)));
    }

    List<ItemAmountDefinition> GetExchange(InventoryItem character)
    {
        var exchange = ScrappableDefinitions.First(
            definition => definition.TargetRarity == character.Rarity && definition.TargetTier == character.Tier);
        return InventoryParser.ParseToItemDefinitions(exchange.ScrapRewardsRaw ?? "", allowProperties: false);
    }

    InventoryItemTransaction CreateTransaction(IEnumerable<ItemAmountDefinition> amounts) =>
        _inventory.CreateNonUniqueItemTransactionFromDefinitions(amounts, _modelManager, _contentManager);
}
