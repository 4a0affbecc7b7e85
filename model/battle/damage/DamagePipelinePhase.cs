namespace Corvel.Model.Battle.Damage;

/// <summary>The stations of damage on its way from attacker to target.</summary>
public enum DamagePipelinePhase
{
    SourceCharacter = 0,
    SourceTeam = 1,
    GemProjectileCreation = 2,
    Environment = 3,
    TargetTeam = 4,
    TargetCharacter = 5,
}
