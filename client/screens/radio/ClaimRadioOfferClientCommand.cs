namespace Corvel.UI.Meta;

/// <summary>The player answers an offer of the radio.</summary>
public sealed record ClaimRadioOfferClientCommand : IClientCommand
{
    public string OfferId = "";
}
