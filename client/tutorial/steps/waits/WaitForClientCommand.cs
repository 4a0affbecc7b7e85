namespace Corvel.Tutorial;

/// <summary>Waits for a command whose name contains the text; without a text, for the player to do anything at all.</summary>
public sealed class WaitForClientCommand : ClientCommandTutorialStep
{
    /// <summary>A finger that comes sooner was on its way before the speech, in seconds.</summary>
    const double TimeToRead = 1;

    [Inject] TutorialStage _stage = null!;

    bool _blockOthers, _blockTarget;

    /// <summary>A quick finger has done something before anybody waited for it, and has led elsewhere.</summary>
    protected override bool IsPast => Param1.Length == 0 && _stage.IsLeft;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        (_blockOthers, _blockTarget) = (ToSwitch(Param2), ToSwitch(Param3));
        var begun = Time.UnscaledNow;
        await base.ExecuteAsync(token);
        // A fight goes on with its lesson all the same.
        if (Param1.Length == 0 && BattleStep.IsOver && Time.UnscaledNow - begun < TimeToRead)
            throw new TutorialOverException("nobody can have read it");
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is null) return null;
        // Whoever has read the speech or halted the fight may still want to see where the hand points.
        if (Param1.Length == 0 && (command is ProgressTextClientCommand || FightBreak.Includes(command)))
            return command;
        if (!command.GetType().Name.Contains(Param1, StringComparison.Ordinal)) return _blockOthers ? null : command;
        SetCommandExecuted();
        return _blockTarget ? null : command;
    }
}
