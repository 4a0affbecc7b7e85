namespace Corvel.Tutorial;

/// <summary>Wherever the player goes next, this route is taken instead.</summary>
public sealed class OverrideChangeState : ClientCommandTutorialStep
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _player = null!;

    bool _isAtDoor;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        await base.ExecuteAsync(token);
        if (!_isAtDoor) return;
        // As behind any door, what lay over the last place is gone.
        foreach (var popup in Popups.Visible) popup.Get<PopupController>()?.ClosePopup(null);
        var way = CreateStep(new() { Id = StepId, StepType = nameof(GoToState), Param1 = Param1 });
        _iocContainer.Inject(way);
        await way.ExecuteAsync(token);
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        switch (command)
        {
            case ChangeStateCommand change:
                SetCommandExecuted();
                return new ChangeStateCommand(change.StateId, CommandStateChangeType.Route, Param1, change.Data);
            // Whoever handles a door knows no other command, and a locked one leads nowhere.
            case OpenDoorClientCommand { LeadsToState: true } door when Doors.FindLock(_player, door.FeatureUnlock, door.To) is null:
                SetCommandExecuted();
                _isAtDoor = true;
                return null;
            default:
                return command;
        }
    }
}
