namespace Corvel;

public sealed class DravoTransitionInjector : ITransitionInjector
{
    readonly IocContainer _iocContainer;
    readonly DravoConnector _dravoConnector;
    readonly ILoggingService _loggingService;

    /// <summary>Begins with states that change without any effect.</summary>
    public DravoTransitionInjector(IocContainer iocContainer, DravoConnector dravoConnector, ILoggingService loggingService)
    {
        (_iocContainer, _dravoConnector, _loggingService) = (iocContainer, dravoConnector, loggingService);
        var overlay = TransitionOverlayManager.Instance;
        iocContainer.Inject(overlay);
        iocContainer.RegisterSingleton(overlay);
        iocContainer.RegisterSingleton<ITransitionInjector>(this);
        dravoConnector.ResetAdditionalTransitions();
    }

    public void AddTransition(StateChangeType stateType, string stateName, IApplicationStateTransition? customTransition = null, bool isOneTime = false)
    {
        if (!IsSupported(stateType)) return;
        var isEntry = stateType == StateChangeType.Entry;
        customTransition ??= isEntry ? new AnimatedStateOverlayTransitionEnter(stateName) : new AnimatedStateOverlayTransitionExit(stateName);
        _iocContainer.Inject(customTransition);
        if (isEntry) _dravoConnector.AddTransitionTo(stateName, customTransition);
        else _dravoConnector.AddTransitionFrom(stateName, customTransition);
        if (isOneTime) _dravoConnector.AddOneTimeTransition(stateName);
    }

    public void ReplaceTransition(StateChangeType stateType, string stateName, IApplicationStateTransition? customTransition = null)
    {
        RemoveTransition(stateType, stateName);
        AddTransition(stateType, stateName, customTransition);
    }

    public void RemoveTransition(StateChangeType stateType, string stateName)
    {
        if (!IsSupported(stateType)) return;
        if (stateType == StateChangeType.Entry) _dravoConnector.RemoveTransitionTo(stateName);
        else _dravoConnector.RemoveTransitionFrom(stateName);
    }

    bool IsSupported(StateChangeType stateType)
    {
        if (stateType is StateChangeType.Entry or StateChangeType.Exit) return true;
        _loggingService.Warn(() => $"StateType {stateType} is not implemented!");
        return false;
    }
}
