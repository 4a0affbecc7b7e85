namespace Corvel.UI;

/// <summary>Sees each command before its handler does.</summary>
public interface IClientCommandFilter
{
    /// <summary>Gives the command to send, the same or another one, or none to drop it.</summary>
    IClientCommand? FilterClientCommand(IClientCommand? command);
}
