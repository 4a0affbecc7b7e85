namespace Corvel.Monkey;

/// <summary>Sees what is sent, by whatever finger.</summary>
sealed class CommandWitness(HashSet<string> commandTypes) : IClientCommandFilter
{
    CompoundClientCommandFilter? _filters;

    /// <summary>Each start of the game has filters of its own.</summary>
    public void Follow(IocContainer? services)
    {
        if (services?.GetSingleton<IClientCommandFilter>() is not CompoundClientCommandFilter filters || filters == _filters)
            return;
        (_filters = filters).Insert(0, this);
    }

    public IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is not null) commandTypes.Add(command.GetType().Name);
        return command;
    }
}
