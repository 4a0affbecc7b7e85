namespace Corvel.Model;

/// <summary>What an inventory item is.</summary>
public enum ItemType
{
    None = 0,
    Currency = 1,
    Character = 2,
    Equipment = 3,
    TaskProgress = 4,
    TutorialCheckpoint = 5,
    ResourceGenerator = 6,
    Shard = 7,
    PurchaseHistory = 8,
    LootDrop = 9,
    GiftState = 10,
    InformationPopupState = 11,
    CharacterCatalogEntry = 12,
    SupportInfo = 13,
}
