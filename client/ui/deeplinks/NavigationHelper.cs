namespace Corvel.UI;

/// <summary>Tells bindings where the player is.</summary>
public sealed class NavigationHelper : IViewModel
{
    [Inject] IStateMachine _stateMachine = null!;

    public bool IsCurrentState(string stateName) => _stateMachine.GetCurrentState()?.Id == stateName;
}
