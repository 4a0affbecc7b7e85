namespace Corvel.Model.SeenItems;

using Orlend.Sdk.ModelFramework;

/// <summary>News, events and reports that the player has seen or claimed.</summary>
public sealed class SeenItemsModel : Model
{
    [Newtonsoft.Json.JsonProperty("SeenItems")]
    public List<SeenItem> Items { get; set; } = [];

    public void Initialize() => Items = [];

    /// <summary>Forgets what has expired before that moment.</summary>
    public void Cleanup(long currentTime) =>
        Items.RemoveAll(item => item.ExpirationDate != 0 && item.ExpirationDate < currentTime);

    public bool IsSeen(string id, SeenItemType itemType) => Find(id, itemType) is not null;

    public bool IsClaimed(string id, SeenItemType itemType) =>
        Items.Exists(item => item.Id == id && item.ItemType == itemType && item.IsClaimed);

    /// <summary>False when the player has never seen it.</summary>
    public bool Claim(string id, SeenItemType itemType)
    {
        if (Find(id, itemType) is not { } item) return false;
        item.SetClaimed();
        return true;
    }

    SeenItem? Find(string id, SeenItemType itemType) => Items.Find(item => item.Id == id && item.ItemType == itemType);
}
