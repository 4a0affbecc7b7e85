namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Every popup that is installed with the game.</summary>
public sealed class NodraPopupValueProvider : ICommandDataValueProvider
{
    public IReadOnlyList<string> GetValues() => Popups.Names;
}

/// <summary>Every screen of the installed graphs.</summary>
public sealed class NodraStateValueProvider : ICommandDataValueProvider
{
    const string State = "State";

    public IReadOnlyList<string> GetValues() =>
    [
        .. World.FindAll<DravoConnector>(includeInactive: true)
            .SelectMany(connector => connector.Graphs)
            .SelectMany(graph => graph.Nodes)
            .Select(node => node.Name)
            .Where(name => name.EndsWith(State, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal),
    ];
}

public sealed class StateChangeTypeValueProvider : ICommandDataValueProvider
{
    public IReadOnlyList<string> GetValues() => Enum.GetNames<CommandStateChangeType>();
}
