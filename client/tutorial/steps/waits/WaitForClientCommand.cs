namespace Corvel.Tutorial;

/// <summary>Waits for a command whose name contains the text; without a text, for the player to do anything at all.</summary>
public sealed class WaitForClientCommand : ClientCommandTutorialStep
{
    bool _blockOthers, _blockTarget;

    public override Task ExecuteAsync(CancellationToken token)
    {
        (_blockOthers, _blockTarget) = (ToSwitch(Param2), ToSwitch(Param3));
        return base.ExecuteAsync(token);
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is null) return null;
        if (!command.GetType().Name.Contains(Param1, StringComparison.Ordinal)) return _blockOthers ? null : command;
        SetCommandExecuted();
        return _blockTarget ? null : command;
    }
}
