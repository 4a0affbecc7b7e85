namespace Corvel;

/// <summary>Closes the curtain that the mission names before its battle, and opens it when the battle stands.</summary>
public sealed class BattleStateTransition : DefaultStateTransition
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _playerModel = null!;

    BattleTransitionPopup? _battleTransitionPopup;

    public override async Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken)
    {
        var popup = _playerModel.CurrentMission.BattleTransitionPopup;
        _battleTransitionPopup = await BattleTransitionPopup.CloseAsync(string.IsNullOrEmpty(popup) ? BattleTransitionPopup.Usual : popup, _iocContainer);
    }

    public override async Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken)
    {
        var popup = _battleTransitionPopup;
        _battleTransitionPopup = null;
        if (popup is { IsAlive: true }) await popup.Hide();
    }
}
