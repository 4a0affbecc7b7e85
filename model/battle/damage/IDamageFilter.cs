namespace Corvel.Model.Battle.Damage;

/// <summary>Changes damage at one station of its way.</summary>
public interface IDamageFilter
{
    DamagePipelinePhase Phase { get; }

    DamageFilterPrecedence Precedence { get; }

    /// <summary>The entries that go on; they may be produced while the caller enumerates them, once.</summary>
    IEnumerable<IDamage> Apply(IEnumerable<IDamage> current);
}
