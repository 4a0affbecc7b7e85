namespace Corvel.Model.Ged;

/// <summary>When a relic of the portal takes effect. Content writes these names, the first one as misspelt here.</summary>
public enum RelicApplicationStep
{
    Unknwon = 0,
    GemAttack = 1,
    CharacterBattleStart = 2,
    WaveStart = 3,
    EnemyDirectAttack = 4,
    SpecialAbility = 5,
}
