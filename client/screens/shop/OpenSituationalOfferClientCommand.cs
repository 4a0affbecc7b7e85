namespace Corvel.UI;

/// <summary>Looks at an offer that the player alone was made.</summary>
public sealed record OpenSituationalOfferClientCommand : IClientCommand
{
    public string SituationalOfferId = "";
}
