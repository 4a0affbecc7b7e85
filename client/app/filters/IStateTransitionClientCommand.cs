namespace Corvel.UI;

/// <summary>Marks a command that leads to another state by a way of its own.</summary>
public interface IStateTransitionClientCommand : IClientCommand;
