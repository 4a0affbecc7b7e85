namespace Corvel.Model.Ged.Events;

/// <summary>What the button of an event opens.</summary>
public enum EventHubDestinationType
{
    Popup = 0,
    State = 1,
}
