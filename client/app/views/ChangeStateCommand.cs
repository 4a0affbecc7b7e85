namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>A view asks to enter, leave or change a state.</summary>
public sealed record ChangeStateCommand : IClientCommand
{
    public ChangeStateCommand()
    {
    }

    public ChangeStateCommand(string stateId, CommandStateChangeType changeType, string route = "", object? data = null) =>
        (StateId, ChangeType, Route, Data) = (stateId, changeType.ToString(), route, data);

    [ValueProviderType(nameof(NodraStateValueProvider))]
    public string StateId { get; set; } = "";

    /// <summary>The name of a <see cref="CommandStateChangeType"/>.</summary>
    [ValueProviderType(nameof(StateChangeTypeValueProvider))]
    public string ChangeType { get; set; } = nameof(CommandStateChangeType.Enter);

    /// <summary>For a route: the ids of its states, such as "MetaState/StoryState".</summary>
    [CustomTextInput]
    public string Route { get; set; } = "";

    /// <summary>Handed to the entered state.</summary>
    public object? Data { get; set; }

    public CommandStateChangeType GetChangeType() => Enum.IsDefined(typeof(CommandStateChangeType), ChangeType)
        ? Enum.Parse<CommandStateChangeType>(ChangeType)
        : throw new ArgumentException($"\"{ChangeType}\" is no kind of state change");
}
