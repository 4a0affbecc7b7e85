namespace Corvel.UI;

/// <summary>Tells bindings where the player is.</summary>
public sealed class NavigationHelper : IViewModel
{
    const string Market = "Shop";

    [Inject] IStateMachine _stateMachine = null!;

    public bool IsCurrentState(string stateName) => _stateMachine.GetCurrentState()?.Id == stateName;

    /// <summary>The player stands behind this door. The market is a popup that lies over the other places.</summary>
    public bool IsBehindDoor(string to) => PopupController.IsPopupOpen(Market) ? to == Market : IsCurrentState(to);
}
