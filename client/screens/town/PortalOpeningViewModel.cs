namespace Corvel.UI.Brenmoor;

/// <summary>Asks whether the first run behind the gate is to begin now.</summary>
/// <param name="Duration">How long it stays open, such as "2 h".</param>
public sealed record PortalOpeningViewModel(string Duration)
    : ConfirmationViewModel("Portal.Opening.Title", "Portal.Opening.Text", "Generic.Button.Confirm", "Generic.Button.Cancel");
