namespace Corvel.UI.Adventure;

/// <summary>Shuts the map while something happens on it: nobody walks, drags the land or presses a button then.</summary>
public sealed class MapInputGate
{
    int _holders;

    [Inject] IStateMachine _stateMachine = null!;

    public bool IsHeld => _holders > 0;

    /// <summary>The player can touch the land.</summary>
    public bool IsOpen => !IsHeld && !IsCovered;

    /// <summary>Another screen or a popup lies over the land, or is about to.</summary>
    public bool IsCovered => _stateMachine.ChangingState || _stateMachine.GetCurrentState()?.Id != "AdventureState"
        || PopupController.IsAnyPopupOpen || PopupController.TransitionActive;

    /// <summary>Until what is given back is disposed; what goes wrong meanwhile opens the map again, too.</summary>
    public IDisposable Hold() => new Holder(this);

    sealed class Holder : IDisposable
    {
        MapInputGate? _gate;

        public Holder(MapInputGate gate)
        {
            _gate = gate;
            gate._holders++;
        }

        public void Dispose()
        {
            if (_gate is { } gate) gate._holders--;
            _gate = null;
        }
    }
}
