namespace Corvel;

/// <summary>Lets states be entered and left with an effect.</summary>
public interface ITransitionInjector
{
    /// <param name="customTransition">None: the screen is covered for a moment.</param>
    void AddTransition(StateChangeType stateType, string stateName, IApplicationStateTransition? customTransition = null, bool isOneTime = false);

    void ReplaceTransition(StateChangeType stateType, string stateName, IApplicationStateTransition? customTransition = null);

    /// <summary>Takes away everything that happens in this direction, whoever added it.</summary>
    void RemoveTransition(StateChangeType stateType, string stateName);
}
