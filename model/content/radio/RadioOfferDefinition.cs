namespace Corvel.Model.Ged;

/// <summary>An offer of the radio, paid in the first of two currencies that the player can afford.</summary>
[ContentType("Radio", "Balancing", "{ContentType}", true)]
public sealed class RadioOfferDefinition : IGameDataEntry, IViewModel
{
    [Required]
    [StringValidation(@"^\w+$")]
    public string Id { get; init; } = null!;

    public string? OfferName { get; init; }

    public string? TabName { get; init; }

    public string? PrimaryCost { get; init; }

    public string? SecondaryCost { get; init; }

    public string? Reward { get; init; }
}
