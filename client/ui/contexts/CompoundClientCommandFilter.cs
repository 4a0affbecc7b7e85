namespace Corvel.UI;

/// <summary>
/// Passes a command through its members in order. They see nothing once one of them has dropped it. A member may take itself
/// or others out meanwhile.
/// </summary>
public sealed class CompoundClientCommandFilter : List<IClientCommandFilter>, IClientCommandFilter
{
    public IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        foreach (var filter in ToArray()) command = filter.FilterClientCommand(command);
        return command;
    }
}
