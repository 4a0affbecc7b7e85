namespace Corvel.UI.Gift;

/// <summary>Looks at a gift before it is unwrapped.</summary>
public sealed record OpenGiftClientCommand : IClientCommand
{
    public string GiftId = "";
}
