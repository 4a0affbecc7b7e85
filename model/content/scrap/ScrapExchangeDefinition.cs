namespace Corvel.Model.Ged;

/// <summary>What the player gets for letting go of a hero of this rarity and tier.</summary>
[ContentType("ScrapExchangeDefinition", "Items", "{ContentType}", true)]
[View("Scrap exchange definitions", [nameof(Id)])]
public sealed class ScrapExchangeDefinition : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = null!;

    public Rarity TargetRarity { get; init; }

    public Tier TargetTier { get; init; }

    public string? ScrapRewardsRaw { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int CharacterScrapCount { get; init; }

    public bool RarityCanBeScrapped { get; init; }
}
