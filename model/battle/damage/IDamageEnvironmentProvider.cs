namespace Corvel.Model.Battle.Damage;

using Corvel.Model.Ged;

/// <summary>Tells abilities the situation of the battle and the filters that all their damage passes.</summary>
public interface IDamageEnvironmentProvider : IValidData
{
    /// <summary>A fresh context at each read.</summary>
    IEnvironmentContext Context { get; }

    IDamageFilterCollection EnemyDirectFilters { get; }

    IDamageFilterCollection AbilityFilters { get; }
}
