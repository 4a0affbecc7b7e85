namespace Corvel.Model.Battle.Damage;

/// <summary>Tells abilities the situation of the battle and the filters that all their damage passes.</summary>
public interface IDamageEnvironmentProvider : IValidData
{
    /// <summary>The situation now; a context that was read earlier keeps the one of its time.</summary>
    IEnvironmentContext Context { get; }

    IDamageFilterCollection EnemyDirectFilters { get; }

    IDamageFilterCollection AbilityFilters { get; }
}
