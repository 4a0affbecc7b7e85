namespace Corvel.Model.Ged.Ability;

/// <summary>What an effect does. The blocks of numbers stand for any fighter, characters, enemies and gems.</summary>
public enum EffectId
{
    Damage = 0,
    Healing = 1,
    AddTemporaryEffect = 2,
    RemoveSpecificTemporaryEffect = 3,
    RemoveMultipleTemporaryEffects = 4,
    AlterMana = 5,
    AlterTemporaryEffect = 6,
    DamageWithTempEffectStackBonus = 7,
    AlterTag = 8,
    DefeatEntity = 9,

    RaiseCharacter = 300,

    SummonEnemy = 500,
    AlterActionTimer = 501,

    ActivateGem = 1000,
    ChangeGemColor = 1001,
    CreateGemAbilityOwner = 1002,
    EmpowerGem = 1003,
    CrackGem = 1004,
}
