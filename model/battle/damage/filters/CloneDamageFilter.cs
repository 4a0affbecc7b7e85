namespace Corvel.Model.Battle.Damage;

/// <summary>
/// Runs first at each target and gives it entries of its own, because one projectile or ability hits several targets with
/// the same damage, and none may see the critical rolls and shields of another.
/// </summary>
public sealed class CloneDamageFilter : IDamageFilter
{
    readonly List<IDamage> _clones = [];

    public DamagePipelinePhase Phase => DamagePipelinePhase.TargetCharacter;

    public DamageFilterPrecedence Precedence => DamageFilterPrecedence.Highest;

    public IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current)
    {
        _clones.Clear();
        for (var i = 0; i < current.Count; i++)
            _clones.Add(current[i].Clone());
        return _clones;
    }
}
