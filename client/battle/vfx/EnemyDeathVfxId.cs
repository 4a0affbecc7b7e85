namespace Corvel.Common.Effects;

/// <summary>How large the effect is with which an enemy ends.</summary>
public enum EnemyDeathVfxId
{
    Small = 0,
    Medium = 1,
    Big = 2,
    Static = 3,
}
