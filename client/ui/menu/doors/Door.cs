namespace Corvel.UI;

/// <summary>A touch on its object opens a page: a state or a popup.</summary>
public sealed class Door : CommandContext
{
    public Door() => (AssociatedCommandType, RebindOnSendCommand) = (nameof(OpenDoorClientCommand), false);

    public string To { get; set; } = "";

    /// <summary>Has to be open first; none: anybody may enter.</summary>
    public string FeatureUnlock { get; set; } = "";

    public override void InitializeContext()
    {
        CommandFieldBindings = [new() { CommandField = nameof(OpenDoorClientCommand.To), FixedValue = To }];
        if (FeatureUnlock.Length > 0)
            CommandFieldBindings.Add(new() { CommandField = nameof(OpenDoorClientCommand.FeatureUnlock), FixedValue = FeatureUnlock });
        base.InitializeContext();
    }
}
