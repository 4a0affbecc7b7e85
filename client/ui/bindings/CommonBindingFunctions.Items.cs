namespace Corvel.UI;

/// <summary>Rewards, items and their icons.</summary>
public sealed partial class CommonBindingFunctions
{
    /// <summary>What the player would get: the seed is only looked at, so that every look shows the same.</summary>
    public List<InventoryItem> OpenGenericRewardLootDrops(InventoryItemCollection rewards)
    {
        var opener = new LootDropOpener(
            _player.GachaModel, _player.Seed.GenerateRandom(SeedCategoryType.GenericRewards, "Default"), autoSaveMissedPulls: false, _player.AvailabilityResolver);
        return InventoryParser.OpenLootDrops([.. rewards.Entries], Content, opener, null);
    }

    public List<InventoryItem> OpenMergedGenericRewardLootDrops(InventoryItemCollection rewards) =>
        OpenGenericRewardLootDrops(MergeCollectionItems(rewards));

    /// <summary>Puts equal items together, in a collection to be shown: the player's own changes only by commands.</summary>
    public InventoryItemCollection MergeCollectionItems(InventoryItemCollection items)
    {
        var merged = new InventoryItemCollection();
        foreach (var item in items.Entries) merged.Add(item.IsUniqueType ? item : CreateTwin(item), item.Amount);
        return merged;
    }

    InventoryItem CreateTwin(InventoryItem item)
    {
        var twin = new InventoryItem();
        twin.InitWithParams(item.DefinitionId, item.ItemType, Content);
        twin.TrySetMergeable(true);
        return twin;
    }

    public IEnumerable<InventoryItem> GetCurrenciesWithTag(string tag) => _player.MainInventory.GetCurrenciesWithTag(tag, Content.GetGameData());

    /// <summary>Upgrade tokens are shown by themselves.</summary>
    public IEnumerable<InventoryItem> FilterShownRewards(IEnumerable<InventoryItem> rewards)
    {
        var config = Content.GetConfigProvider();
        var (generatorToken, boardToken) = (config.GetBasicGeneratorUpgradeTokenId(), config.GetBulletinBoardUpgradeTokenId());
        return rewards.Where(reward => reward.DefinitionId != generatorToken && reward.DefinitionId != boardToken);
    }

    public bool HasGeneratorUpgradeToken(IEnumerable<InventoryItem> rewards) => Has(rewards, Content.GetConfigProvider().GetBasicGeneratorUpgradeTokenId());

    public bool HasBulletinBoardUpgradeToken(IEnumerable<InventoryItem> rewards) => Has(rewards, Content.GetConfigProvider().GetBulletinBoardUpgradeTokenId());

    public InventoryItem? GetCharacterHeadEquipment(ICharacterItem character) => character.GetEquipmentAtSlot(EquipmentSlot.Head);

    public InventoryItem? GetCharacterTorsoEquipment(ICharacterItem character) => character.GetEquipmentAtSlot(EquipmentSlot.Torso);

    public InventoryItem? GetCharacterHandEquipment(ICharacterItem character) => character.GetEquipmentAtSlot(EquipmentSlot.Hands);

    public InventoryItem? GetCharacterLegEquipment(ICharacterItem character) => character.GetEquipmentAtSlot(EquipmentSlot.Legs);

    public bool CanUpgrade(ICharacterItem character) =>
        character.CanLevelUp(Content, _player.MainInventory, _characterUpgradeProvider) == LevelUpValidationResult.Ok;

    public string? GetItemIconPath(string definitionId) => Content.GetItemIconPath(definitionId, Content.GetItemTypeWithDefinitionId(definitionId));

    /// <summary>Around a thing of this rarity.</summary>
    public string GetSlotPath(Rarity rarity) => Content.GetCharacterProvider().GetSimpleRarityIconPath(rarity) ?? "interface/Slot";

    public string? GetAnimatedItemIconPath(string currencyId) => Content.GetGameData().GetAnimatedCurrencyIconPath(currencyId);

    public bool HasAnimatedIcon(string currencyId) => !string.IsNullOrEmpty(GetAnimatedItemIconPath(currencyId));

    public string IconPrefabPath(InventoryItem item) => $"ItemIcon-{Content.GetItemTypeWithDefinitionId(item.DefinitionId)}";

    /// <summary>The pile that a generator has gathered, from 0 to 1.</summary>
    public string GetResourceGeneratorPileIconPath(FixedPoint progress)
    {
        var stage = (double)progress switch
        {
            >= 0 and <= .25 => 1,
            > .25 and <= .5 => 2,
            > .5 and <= .75 => 3,
            _ => 4,
        };
        return $"UI_Story/ResourceGenerationPileStage_0{stage}";
    }

    static bool Has(IEnumerable<InventoryItem> rewards, string definitionId) => rewards.Any(reward => reward.DefinitionId == definitionId);
}
