namespace Corvel.Model.Battle.Damage;

/// <summary>Changes damage at one station of its way.</summary>
public interface IDamageFilter
{
    DamagePipelinePhase Phase { get; }

    DamageFilterPrecedence Precedence { get; }

    /// <summary>Changes the entries and returns those that go on: the same list when all of them do.</summary>
    IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current);
}
