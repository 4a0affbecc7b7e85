namespace Corvel.Model.Battle.Ability;

/// <summary>Tells those who watch the ability system what was built or ran.</summary>
public sealed class AbilityTriggerInfo
{
    public IBattleEntity? Entity { get; set; }

    /// <summary>Null when a temporary effect reacted.</summary>
    public IAbility? Ability { get; set; }

    /// <summary>Null when an ability was built or ran.</summary>
    public IReactiveTemporaryEffect? Effect { get; set; }

    /// <summary>Only for abilities that were executed directly.</summary>
    public IAbilitySystemContext? AbilitySystemContext { get; set; }
}
