namespace Corvel.Model.Ged;

/// <summary>How much a copy of this rarity counts when a gacha weighs what the player owns.</summary>
[ContentType("Variable probability TSE", "Gacha", "{ContentType}", true)]
public sealed class VariableProbabilityDefinition : IGameDataEntry
{
    [Required]
    [StringValidation(@"^\w+$")]
    public string Id { get; init; } = null!;

    public Rarity Rarity { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int TSE { get; init; }
}
