namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>What happened to a temporary effect when a change of it is reported.</summary>
public enum TemporaryEffectStatus
{
    Added = 0,
    Removed = 1,
}
