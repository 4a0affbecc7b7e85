/*
 * Picks the entries that contribute to a gem and sets how much each one counts. Apply sorts a copy
 * of the list by attack power, collects the entries whose source faction matches their attacker's,
 * and falls back to a single entry when none match.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>
/// Decides who is behind a gem: every character of its colour, the strongest first and each further one contributing less,
/// or else the weakest of the team.
/// </summary>
public sealed class FactionFilter(ICombatMultiplierProvider combatMultiplierProvider) : IDamageFilter
{
    static readonly AttackPowerComparer AttackPower = new();

    readonly List<IDamage> _strongestFirst = [];
    /// <summary>
    /// Reused and returned by each Apply, so a result only holds until the next call.
    /// </summary>
    readonly DamageComposite _contributing = new(1);

    public DamagePipelinePhase Phase => DamagePipelinePhase.GemProjectileCreation;

    public DamageFilterPrecedence Precedence => DamageFilterPrecedence.Highest;

    public IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current)
    {
        _contributing.Clear();
        _strongestFirst.Clear();
        for (var i = 0; i < current.Count; i++)
            _strongestFirst.Add(current[i]);
        PrioritySort.SortHighestFirst(_strongestFirst, AttackPower);

        // Needs at least one entry; an empty list throws here.
        var weakest = _strongestFirst[0];
        foreach (var entry in _strongestFirst)
        {
            // Weakness goes by base damage, not by the attack power used for sorting. A tie keeps
            // the entry met first.
            if (entry.BaseDamage < weakest.BaseDamage) weakest = entry;
            if (entry.SourceFaction != entry.AttackContext.AttackEntity.Faction) continue;
            // The count before adding is the rank: the strongest match asks for 0, the next for 1.
            entry.SetSameFactionContribution(
                combatMultiplierProvider.GetSameFactionGemDamageContributionMultiplier(_contributing.Count));
            _contributing.Add(entry);
        }

        if (_contributing.Count == 0)
        {
            // The fallback entry takes its attacker's own faction in place of the gem's.
            weakest.ChangeFaction(weakest.AttackContext.AttackEntity.Faction);
            weakest.SetSameFactionContribution(
                combatMultiplierProvider.GetFactionAdvantageMultiplier(FactionAdvantage.SourceFactionMissing));
            _contributing.Add(weakest);
        }
        return _contributing;
    }

    sealed class AttackPowerComparer : IComparer<IDamage>
    {
        public int Compare(IDamage? x, IDamage? y) => x!.AttackContext.AttackPower.CompareTo(y!.AttackContext.AttackPower);
    }
}
