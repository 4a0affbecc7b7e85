namespace Corvel.UI;

/// <summary>Passes a command through its members in order. They see nothing once one of them has dropped it.</summary>
public sealed class CompoundClientCommandFilter : List<IClientCommandFilter>, IClientCommandFilter
{
    public IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        foreach (var filter in this) command = filter.FilterClientCommand(command);
        return command;
    }
}
