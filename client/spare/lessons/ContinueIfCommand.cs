namespace Corvel.Tutorial;

/// <summary>Goes on when the player does what was asked for. Whoever does something else ends the tutorial.</summary>
public sealed class ContinueIfCommand : ClientCommandTutorialStep
{
    [Inject] TutorialController _controller = null!;

    public override IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is null) return null;
        var name = command.GetType().Name;
        if (TutorialUtils.GetCommands(Param1).Contains(name))
        {
            SetCommandExecuted();
            return ToSwitch(Param2) ? null : command;
        }
        if (!TutorialUtils.GetCommands(Param3).Contains(name) && !PopupController.IsPopupOpen("Settings"))
            _controller.StopActiveTutorial();
        return TutorialUtils.GetCommands(Param4).Contains(name) ? null : command;
    }
}
