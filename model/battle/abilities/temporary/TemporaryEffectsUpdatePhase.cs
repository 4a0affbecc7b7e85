namespace Corvel.Model.Battle.Ability;

/// <summary>Whose turn has to end for a temporary effect to count down.</summary>
public enum TemporaryEffectsUpdatePhase
{
    UpdateAfterAlliesPhase = 0,
    UpdateAfterRivalsPhase = 1,
}
