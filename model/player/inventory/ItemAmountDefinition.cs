namespace Corvel.Model;

/// <summary>An amount of one item, as rewards, costs and prices state it. Costs are negative.</summary>
public sealed record ItemAmountDefinition(
    string DefinitionId, ItemType ItemType, long ItemAmount, Rarity Rarity, int Level) : IViewModel, IValidLevelAndRarity
{
    public const int UnspecifiedLevel = -1;

    public long AbsAmount => System.Math.Abs(ItemAmount);

    public bool HasLevel => Level != UnspecifiedLevel;

    public bool HasRarity => Rarity != Rarity.None;

    public static ItemAmountDefinition CopyWithAbsAmount(ItemAmountDefinition definition) =>
        definition with { ItemAmount = definition.AbsAmount };

    /// <summary>Turns three of a hero into three heroes; other items pass as they are.</summary>
    public static IEnumerable<ItemAmountDefinition> SeparateUniqueItemsWhereNeeded(
        IEnumerable<ItemAmountDefinition> itemAmountDefinitions)
    {
        foreach (var definition in itemAmountDefinitions)
        {
            if (!definition.ItemType.IsUniqueType())
            {
                yield return definition;
                continue;
            }
            for (var i = 0L; i < definition.ItemAmount; i++)
                yield return definition.GetSingleCopy();
        }
    }

    public bool TryGetLevel(out int level)
    {
        level = Level;
        return HasLevel;
    }

    public bool TryGetRarity(out Rarity rarity)
    {
        rarity = Rarity;
        return HasRarity;
    }

    public ItemAmountDefinition GetSingleCopy() => this with { ItemAmount = 1 };

    public ItemAmountDefinition WithoutLevel() => this with { Level = UnspecifiedLevel };

    public ItemAmountDefinition WithAddedAmountsFrom(ItemAmountDefinition other)
    {
        ValidateConcatenation(other);
        return this with { ItemAmount = ItemAmount + other.ItemAmount };
    }

    public ItemAmountDefinition WithAddedAbsAmountsFrom(ItemAmountDefinition other)
    {
        ValidateConcatenation(other);
        return this with { ItemAmount = ItemAmount + other.AbsAmount };
    }

    /// <summary>Only amounts of the same item without rarity and level add up.</summary>
    public void ValidateConcatenation(ItemAmountDefinition other)
    {
        if (DefinitionId != other.DefinitionId || ItemType != other.ItemType)
            throw new InvalidOperationException(
                "Cannot combine two ItemAmountDefinitions of different items. " +
                $"Tried to combine: {ItemType} {DefinitionId} with {other.ItemType} {other.DefinitionId}");
        if (HasRarity || other.HasRarity)
            throw new NotSupportedException(
                "Cannot combine two ItemAmountDefinitions with different rarities." +
                $"Tried to combine {ItemType}s {DefinitionId} with rarities : {Rarity} and {other.Rarity}");
        if (HasLevel || other.HasLevel)
            throw new NotSupportedException(
                "Cannot combine two ItemAmountDefinitions with different levels." +
                $"Tried to combine {ItemType}s {DefinitionId} with levels : {Level} and {other.Level}");
    }

    /// <summary>A hero with a level but no rarity takes the first rarity of its tier.</summary>
    public ItemAmountDefinition WithDefaultCharacterRarityIfMissing(IContentManager contentManager)
    {
        if (ItemType != ItemType.Character || !HasLevel || HasRarity) return this;
        var characters = contentManager.GetCharacterUpgradeProvider();
        return this with { Rarity = characters.GetStartingRarity(characters.GetDefinition(DefinitionId).Tier) };
    }

    public bool AreLevelAndRarityRangesValid(IContentManager contentManager, out string? errorMessage)
    {
        errorMessage = "";
        if (HasLevel && !ItemType.SupportsChangingLevel())
        {
            errorMessage = "ItemType does not support changing levels;";
            return false;
        }
        if (HasRarity && !ItemType.SupportsChangingRarity())
        {
            errorMessage = "ItemType does not support changing rarity;";
            return false;
        }
        if (HasRarity && !LevelAndRarityValidation.IsCharacterRarityInRange(
                this, Rarity, contentManager.GetCharacterUpgradeProvider(), out errorMessage))
            return false;
        if (!HasLevel) return true;
        return ItemType == ItemType.Character
            ? LevelAndRarityValidation.IsCharacterLevelInRange(
                this, Level, contentManager.GetCharacterUpgradeProvider(), out errorMessage)
            : LevelAndRarityValidation.IsEquipmentLevelInRange(this, Level, contentManager.GetGameData(), out errorMessage);
    }
}
