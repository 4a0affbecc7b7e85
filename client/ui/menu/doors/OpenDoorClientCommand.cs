namespace Corvel.UI;

/// <summary>The player wants to go through a door.</summary>
public sealed record OpenDoorClientCommand : IStateTransitionClientCommand
{
    /// <summary>A state or a popup.</summary>
    public string To { get; set; } = "";

    /// <summary>Opens the door; none: it is never locked.</summary>
    public string FeatureUnlock { get; set; } = "";

    public bool LeadsToState => Doors.LeadsToState(To);
}
