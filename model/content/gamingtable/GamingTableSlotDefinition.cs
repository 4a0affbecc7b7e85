namespace Corvel.Model.Ged;

/// <summary>The price of a seat at the gaming table. The place in the list is the number of the seat.</summary>
[ContentType("GamingTableSlotsDefinition", "GamingTable", "{ContentType}", true)]
[View("Gaming table slots", [nameof(Id)])]
public sealed class GamingTableSlotDefinition : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = null!;

    public string? UnlockPrice { get; init; }
}
