namespace Corvel.Model.Battle.Damage;

/// <summary>Which filter of a phase runs first: the higher one.</summary>
public enum DamageFilterPrecedence
{
    Lowest = 0,
    Low = 100,
    Normal = 200,
    High = 300,
    Highest = 400,
}
