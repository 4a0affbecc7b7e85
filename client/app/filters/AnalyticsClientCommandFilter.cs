namespace Corvel.UI;

/// <summary>Reports everything that the player does, and where.</summary>
public sealed class AnalyticsClientCommandFilter(IClientAnalyticsManager clientAnalyticsManager, IStateMachine stateMachine) : IClientCommandFilter
{
    public IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is null) return null;
        var report = clientAnalyticsManager.CreateEvent(ClientAnalyticsEventType.ClientCommand)
            .AddProperty(ClientAnalyticsProperty.ClientCommandType, command.GetType().Name)
            .AddProperty(ClientAnalyticsProperty.CurrentState, stateMachine.GetCurrentState()?.Id ?? "(none)");
        if (command is ChangeStateCommand change && FindTarget(change) is { } target)
            report.AddProperty(ClientAnalyticsProperty.StateTransitionTo, target);
        report.Send();
        return command;
    }

    string? FindTarget(ChangeStateCommand command) => command.GetChangeType() switch
    {
        CommandStateChangeType.Exit => stateMachine.GetStateStack() is [_, var below, ..] ? below.Id : null,
        CommandStateChangeType.Route => command.Route.Split('/')[^1],
        _ => command.StateId,
    };
}
