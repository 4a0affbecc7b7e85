namespace Corvel;

/// <summary>Closes the curtain that the mission names before its battle, and opens it when the battle stands.</summary>
public sealed class BattleStateTransition : DefaultStateTransition
{
    const string DefaultPopup = "BattleTransition";

    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _playerModel = null!;

    BattleTransitionPopup? _battleTransitionPopup;

    public override async Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken)
    {
        var popup = _playerModel.CurrentMission.BattleTransitionPopup;
        if (string.IsNullOrEmpty(popup)) popup = DefaultPopup;
        _battleTransitionPopup = await PopupController.ShowPopup(popup, _iocContainer, null) as BattleTransitionPopup;
        if (_battleTransitionPopup is not null) await _battleTransitionPopup.Show();
    }

    public override async Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken)
    {
        var popup = _battleTransitionPopup;
        _battleTransitionPopup = null;
        if (popup is { IsAlive: true }) await popup.Hide();
    }
}
