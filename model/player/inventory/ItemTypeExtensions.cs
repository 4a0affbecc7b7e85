namespace Corvel.Model;

public static class ItemTypeExtensions
{
    /// <summary>Every owned thing is an item of its own; other items are counted.</summary>
    public static bool IsUniqueType(this ItemType itemType) => itemType is ItemType.Character or ItemType.Equipment;

    /// <summary>Records that are always told apart by their key.</summary>
    public static bool IsBlackboardType(this ItemType itemType) =>
        itemType is ItemType.TaskProgress or ItemType.TutorialCheckpoint;

    public static bool ShouldBeRemovedAtZero(this ItemType itemType) =>
        itemType is ItemType.Character or ItemType.Equipment or ItemType.ResourceGenerator or ItemType.Shard;

    public static bool SupportsChangingLevel(this ItemType itemType) => itemType.IsUniqueType();

    public static bool SupportsChangingRarity(this ItemType itemType) => itemType == ItemType.Character;
}
