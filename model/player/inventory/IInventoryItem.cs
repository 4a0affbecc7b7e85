namespace Corvel.Model;

/// <summary>Something that the player owns.</summary>
public interface IInventoryItem : IModel
{
    string DefinitionId { get; }

    ItemType ItemType { get; }

    bool IsUniqueType { get; }

    bool IsItemType(ItemType itemType);

    void InitWithParams(string id, ItemType itemType, IContentManager contentManager);
}
