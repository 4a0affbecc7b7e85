namespace Corvel.Model.Battle.Damage;

/// <summary>Whether the critical roll of a damage entry has been made, and how it went.</summary>
public enum DamageCriticalityState
{
    Unresolved = 0,
    NonCritical = 1,
    Critical = 2,
}
