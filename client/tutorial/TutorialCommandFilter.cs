namespace Corvel.Tutorial;

/// <summary>While a tutorial allows only some commands, the others do not reach the game.</summary>
public sealed class TutorialCommandFilter : IClientCommandFilter
{
    [Inject] IClientCommandFilter _filters = null!;

    HashSet<string> _allowed = [];

    CompoundClientCommandFilter Chain => (CompoundClientCommandFilter)_filters;

    /// <summary>Replaces what was allowed before.</summary>
    public void SetAllowedCommands(string commands)
    {
        _allowed = TutorialUtils.GetCommands(commands);
        if (!Chain.Contains(this)) Chain.Add(this);
    }

    public void Remove() => Chain.Remove(this);

    public IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is null or SystemClientCommand || _allowed.Contains(command.GetType().Name) || FightBreak.Includes(command))
            return command;
        World.Find<MinimalDialogPopupController>()?.Insist();
        return null;
    }
}
