namespace Corvel.Model.Battle.Damage;

/// <summary>
/// Runs first at each target and gives it entries of its own, because one projectile or ability hits several targets with
/// the same damage, and none may see the critical rolls and shields of another.
/// </summary>
public sealed class CloneDamageFilter : IDamageFilter
{
    /// <summary>For one hit after the other. Nobody keeps the entries of a hit: its history holds their sum.</summary>
    readonly List<IDamage> _worn = [];
    readonly DamageComposite _clones = new(1);

    public DamagePipelinePhase Phase => DamagePipelinePhase.TargetCharacter;

    public DamageFilterPrecedence Precedence => DamageFilterPrecedence.Highest;

    public IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current)
    {
        _clones.Clear();
        for (var i = 0; i < current.Count; i++)
        {
            if (i == _worn.Count)
                _worn.Add(current[i].Clone());
            else
                _worn[i] = current[i].Clone(_worn[i]);
            _clones.Add(_worn[i]);
        }
        return _clones;
    }
}
