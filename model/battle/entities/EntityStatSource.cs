namespace Corvel.Model.Battle.Entity;

/// <summary>Whose stat a temporary effect reads.</summary>
public enum EntityStatSource
{
    EffectSource = 0,
    EffectTarget = 1,
}
