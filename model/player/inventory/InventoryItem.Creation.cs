namespace Corvel.Model;

/// <summary>How each kind of item comes to life, and how it takes its values from content.</summary>
public sealed partial class InventoryItem
{
    public void InitWithParams(string id, IContentManager contentManager) =>
        InitWithParams(id, contentManager.GetItemTypeWithDefinitionId(id), contentManager);

    /// <summary>Makes an item of any type. It does not merge, whatever its type.</summary>
    public void InitWithParams(string id, ItemType itemType, IContentManager contentManager)
    {
        contentManager.ThrowIfNull(nameof(contentManager));
        id.ThrowIfNullOrWhiteSpace(nameof(id), "Value may not be null or empty string");

        switch (itemType)
        {
            case ItemType.Character:
                var characters = contentManager.GetCharacterProvider();
                if (!characters.ContainsDefinition(id)) throw MissingDefinition(nameof(CharacterDefinition), id);
                var upgrades = (ICharacterUpgradeProvider)characters;
                InitCharacterWithDefinition(upgrades.GetDefinition(id), upgrades);
                break;
            case ItemType.Equipment:
                var gameData = contentManager.GetGameData();
                InitEquipmentItem(
                    gameData.GetEquipmentItemDefinitionWithId(id) ?? throw MissingDefinition(nameof(EquipmentItemDefinition), id),
                    gameData);
                break;
            case ItemType.ResourceGenerator:
                InitGeneratorItem(contentManager.GetGameData().GetGeneratorItemDefinitionById(id)
                    ?? throw MissingDefinition(nameof(ResourceGeneratorItemDefinition), id));
                break;
            case ItemType.Shard:
                InitShardItem(contentManager.GetGameData().GetShardItemDefinitionWithId(id));
                break;
        }
        DefinitionId = id;
        ItemType = itemType;
        Mergeable = false;
    }

    /// <summary>Keeps a rarity and level that were set before and are higher than the hero's first ones.</summary>
    public ICharacterItem InitCharacterWithDefinition(
        CharacterDefinition characterDefinition, ICharacterUpgradeProvider? characterData)
    {
        characterDefinition.ThrowIfNull(nameof(characterDefinition));
        ItemType = ItemType.Character;
        if (string.IsNullOrEmpty(DefinitionId)) DefinitionId = characterDefinition.Id;
        Level = System.Math.Max(Level, 1);
        Faction = characterDefinition.Faction;
        if (characterData is not null)
        {
            Rarity = (Rarity)System.Math.Max((int)Rarity, (int)characterData.GetStartingRarity(characterDefinition.Tier));
            UpdateCharacterNonSerializedFields(characterData);
        }
        return this;
    }

    public void InitCharacterWithItemAmountDefinition(
        ItemAmountDefinition definition, ICharacterUpgradeProvider characterProvider)
    {
        InitCharacterWithDefinition(characterProvider.GetDefinition(definition.DefinitionId), characterProvider);
        SetCharacterLevelAndRarityFromItemAmount(definition, characterProvider);
    }

    /// <summary>The rarity goes first, since it sets the highest level.</summary>
    public void SetCharacterLevelAndRarityFromItemAmount(
        ItemAmountDefinition definition, ICharacterUpgradeProvider characterUpgradeProvider)
    {
        if (definition.TryGetRarity(out var rarity))
            SetRarityAndUpdateCharacterNonSerializedFields(rarity, characterUpgradeProvider);
        if (definition.TryGetLevel(out var level))
            SetLevelAndUpdateCharacterNonSerializedFields(level, characterUpgradeProvider);
    }

    /// <summary>Becomes a detached copy for previews and runs: its stats include what the original wears.</summary>
    public void InitWithCharacter(ICharacterItem character)
    {
        DefinitionId = character.DefinitionId;
        ItemType = character.ItemType;
        Rarity = character.Rarity;
        Level = character.Level;
        MaxLevel = character.MaxLevel;
        MaxRarity = character.MaxRarity;
        Faction = character.Faction;
        Tier = character.Tier;
        DisplayNameKey = character.DisplayNameKey;
        RosterNameKey = character.RosterNameKey;
        VariantNameKey = character.VariantNameKey;
        _maxHealth = character.MaxHealth;
        _maxAttack = character.MaxAttack;
        MaxMana = character.MaxMana;
        CriticalChance = character.CriticalChance;
        CriticalMultiplier = character.CriticalMultiplier;
        LazyPromotableStatus = character.LazyPromotableStatus;
        IsOnBrenmoorHero = character.IsOnBrenmoorHero;
        Tags = character.Tags;
    }

    /// <summary>The character as it would be after some promotions.</summary>
    public InventoryItem CreatePromotedCopy(int promotions, ICharacterUpgradeProvider characterProvider) => CreateDressedCopy(characterProvider, copy =>
    {
        for (var i = 0; i < promotions && copy.Rarity < characterProvider.GetMaxRarity(copy.Tier); i++)
            copy.RarityUp(characterProvider);
    });

    /// <summary>The character as it would be if it started over.</summary>
    public InventoryItem CreateCopyAtFirstLevel(ICharacterUpgradeProvider characterProvider) =>
        CreateDressedCopy(characterProvider, copy => copy.ResetLevel(characterProvider));

    /// <summary>The character as it would be if it borrowed a level at the gaming table.</summary>
    public InventoryItem CreateCopyAtTable(int level, ICharacterUpgradeProvider characterProvider) =>
        CreateDressedCopy(characterProvider, copy => copy.SetGamingTableLevel(level, characterProvider));

    /// <summary>A copy wears nothing; its stats count the clothes of the original.</summary>
    InventoryItem CreateDressedCopy(ICharacterUpgradeProvider characterProvider, Action<InventoryItem> change)
    {
        var copy = new InventoryItem();
        copy.InitWithCharacter(this);
        change(copy);
        copy._maxAttack = characterProvider.GetTotalAttack(copy) + EquipmentTotalAttack;
        copy._maxHealth = characterProvider.GetTotalHealth(copy) + EquipmentTotalHealth;
        return copy;
    }

    public InventoryItem InitEquipmentItem(
        EquipmentItemDefinition definition, IEquipmentItemDefinitionProvider definitionProvider)
    {
        InitEquipmentItem(
            definition.Id, definition.Rarity, definition.Faction, definition.Slot, definition.Health, definition.Attack);
        UpdateEquipmentNonSerializedFields(definitionProvider, isEquipped: false);
        return this;
    }

    public void InitEquipmentItem(
        string id,
        Rarity rarity,
        FactionColor factionColor,
        EquipmentSlot equipmentSlot,
        FixedPoint totalHealth,
        FixedPoint totalAttack)
    {
        DefinitionId = id;
        ItemType = ItemType.Equipment;
        Rarity = rarity;
        Level = System.Math.Max(Level, 1);
        Faction = factionColor;
        EquipmentSlot = equipmentSlot;
        _maxHealth = totalHealth;
        _maxAttack = totalAttack;
    }

    public InventoryItem InitEquipmentItemWithItemAmount(
        ItemAmountDefinition definition, IEquipmentItemDefinitionProvider definitionProvider)
    {
        InitEquipmentItem(FindEquipment(definitionProvider, definition.DefinitionId), definitionProvider);
        SetEquipmentLevelFromItemAmount(definition, definitionProvider);
        return this;
    }

    public void SetEquipmentLevelFromItemAmount(
        ItemAmountDefinition definition, IEquipmentItemDefinitionProvider definitionProvider)
    {
        if (definition.TryGetLevel(out var level)) SetEquipmentLevel(level, definitionProvider);
    }

    public void InitShardItem(ShardItemDefinition definition)
    {
        InitShardItem(definition.Id, definition.GachaId, definition.ShardClaimCost, definition.ItemRarity);
        UpdateShardItemNonSerializedFields(definition);
    }

    public void InitShardItem(string id, string? gachaId, long shardClaimCost, Rarity rarity)
    {
        DefinitionId = id;
        ItemType = ItemType.Shard;
        GachaId = gachaId;
        ShardClaimCost = shardClaimCost;
        Rarity = rarity;
        Mergeable = true;
    }

    public void InitGeneratorItem(ResourceGeneratorItemDefinition definition)
    {
        InitGeneratorItem(
            definition.Id, definition.GeneratorId, definition.CurrencyName, definition.ResourceTimeSpan, definition.ItemRarity);
        UpdateGeneratorItemNonSerializedFields(definition);
    }

    public void InitGeneratorItem(
        string id, string? generatorId, string? generatedCurrency, FixedPoint currencyTimeSpan, Rarity rarity)
    {
        DefinitionId = id;
        ItemType = ItemType.ResourceGenerator;
        GeneratorId = generatorId;
        GeneratedCurrency = generatedCurrency;
        ResourceTimeSpan = currencyTimeSpan;
        Rarity = rarity;
        Mergeable = true;
    }

    /// <summary>Makes a record of progress: a key with a text, a toggle and a count.</summary>
    public void InitBlackboardItem(string key, ItemType category, string? value, bool toggle)
    {
        DefinitionId = key;
        BlackboardValue = value;
        ItemType = category;
        BlackboardToggle = toggle;
        Mergeable = !category.IsUniqueType();
    }

    public InventoryItem InitNonUniqueItemFromItemAmount(ItemAmountDefinition definition, IContentManager contentManager)
    {
        if (definition.ItemType.IsUniqueType())
            throw new ArgumentException(
                $"{definition.ItemType} is a unique {nameof(ItemType)} but an attempt was made to initialize it as a non-unique type.");
        InitWithParams(definition.DefinitionId, definition.ItemType, contentManager);
        Mergeable = true;
        return this;
    }

    /// <summary>Takes from content whatever a character's level and rarity decide.</summary>
    public void UpdateCharacterNonSerializedFields(ICharacterUpgradeProvider characterData)
    {
        characterData.ThrowIfNull(nameof(characterData));
        var definition = characterData.GetDefinition(DefinitionId);
        MaxLevel = characterData.GetMaxLevel(Rarity);
        MaxRarity = characterData.GetMaxRarity(DefinitionId);
        Faction = definition.Faction;
        Tier = definition.Tier;
        DisplayNameKey = definition.NameKey;
        RosterNameKey = definition.RosterNameKey;
        VariantNameKey = definition.VariantNameKey;
        _maxAttack = characterData.GetTotalAttack(this);
        _maxHealth = characterData.GetTotalHealth(this);
        MaxMana = definition.MaxMana;
        CriticalChance = definition.CriticalChance;
        CriticalMultiplier = definition.CriticalMultiplier;
        Tags = new OrderedSet<string>([.. definition.Tags, Rarity.ToString(), $"Level{Level}"]);
    }

    public void UpdateEquipmentNonSerializedFields(IEquipmentItemDefinitionProvider equipmentData, bool isEquipped)
    {
        equipmentData.ThrowIfNull(nameof(equipmentData));
        var definition = FindEquipment(equipmentData, DefinitionId);
        _maxAttack = equipmentData.GetEquipmentTotalAttack(Rarity, Level, definition.Attack);
        _maxHealth = equipmentData.GetEquipmentTotalHealth(Rarity, Level, definition.Health);
        IsEquipped = isEquipped;
        Faction = definition.Faction;
    }

    public void UpdateShardItemNonSerializedFields(ShardItemDefinition definition)
    {
        definition.ThrowIfNull(nameof(definition));
        ShardClaimCost = definition.ShardClaimCost;
        GachaId = definition.GachaId;
    }

    public void UpdateGeneratorItemNonSerializedFields(ResourceGeneratorItemDefinition definition)
    {
        definition.ThrowIfNull(nameof(definition));
        GeneratorId = definition.GeneratorId;
        GeneratedCurrency = definition.CurrencyName;
        ResourceTimeSpan = definition.ResourceTimeSpan;
    }

    static EquipmentItemDefinition FindEquipment(IEquipmentItemDefinitionProvider provider, string id) =>
        provider.GetEquipmentItemDefinitionWithId(id) ?? throw MissingDefinition(nameof(EquipmentItemDefinition), id);

    static InvalidOperationException MissingDefinition(string definitionType, string id) =>
        new($"Could not find {definitionType} with id: {id}!");
}
