namespace Corvel.Engine;

/// <summary>No window can be opened here; the message tells the player why and what helps.</summary>
public sealed class WindowException(string message) : Exception(message);
