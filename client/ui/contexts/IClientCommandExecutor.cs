namespace Corvel.UI;

/// <summary>
/// Marks a component that handles client commands from below it: each public method with one argument handles the commands
/// that fit the argument, and the method for the nearest type wins. A method may be asynchronous.
/// </summary>
public interface IClientCommandExecutor;
