namespace Corvel.Model.SeenItems;

/// <summary>Something that the player has seen. Id and type together tell it apart.</summary>
public sealed class SeenItem
{
    public string Id { get; set; } = null!;

    public SeenItemType ItemType { get; set; }

    /// <summary>When it can be forgotten, in Unix milliseconds; 0 for never.</summary>
    public long ExpirationDate { get; set; }

    public bool IsClaimed { get; set; }

    public void SetClaimed() => IsClaimed = true;
}
