namespace Corvel.UI.Brenmoor;

/// <summary>Asks whether a valve is to open the gate.</summary>
/// <param name="Duration">How long the gate takes nothing else, such as "12 h".</param>
public sealed record PortalValveViewModel(string Duration)
    : ConfirmationViewModel("Portal.Valve.Title", "Portal.Valve.Text", "Portal.Valve.Button", "Generic.Button.Cancel");
