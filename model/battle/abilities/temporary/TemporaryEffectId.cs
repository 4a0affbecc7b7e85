namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>The conditions that a fighter can be under for a while.</summary>
public enum TemporaryEffectId
{
    Vulnerability = 0,
    Armor = 1,
    Shield = 2,
    Dodge = 3,
    Bravery = 4,
    Weakness = 5,
    Regen = 6,
    Poison = 7,
    Fury = 8,
    Distract = 9,
    Hide = 10,
    Thorns = 11,
}
