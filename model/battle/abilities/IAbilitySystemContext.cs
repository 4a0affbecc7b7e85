namespace Corvel.Model.Battle.Ability;

/// <summary>What every execution of abilities and temporary effects sees of the battle.</summary>
public interface IAbilitySystemContext
{
    IAbilityAnimationQueue AnimationQueue { get; }

    IEnvironmentContext EnvironmentContext { get; }

    /// <summary>The filters that all ability damage passes.</summary>
    IDamageFilterCollection AbilityFilters { get; }

    IAbilityTargetableGemGrid GemGrid { get; }

    /// <summary>What the player picked; the empty selection for everything that runs by itself.</summary>
    ManualTargetSelection SelectedTargets { get; }

    /// <summary>Who acted and on whom, in a reaction; null otherwise.</summary>
    TriggerContext? TriggerContext { get; }
}
