/*
 * Scales base damage by a multiplier chosen by the type of the match and looked up by its number
 * of gems.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Long matches, and matches of crossing lines, hit harder.</summary>
public sealed class SpecialMatchDamageFilter(ICombatMultiplierProvider combatMultiplierProvider) : EntryDamageFilter
{
    protected override void Change(IDamage entry)
    {
        var matchedGems = entry.AttackContext.MatchedGems;
        // The three named types each have their own table in the provider; another type multiplies
        // by 1 and leaves the damage unchanged.
        entry.BaseDamage *= entry.AttackContext.MatchType switch
        {
            MatchType.Horizontal => combatMultiplierProvider.GetHorizontalMultimatchMultiplier(matchedGems),
            MatchType.Vertical => combatMultiplierProvider.GetVerticalMultimatchMultiplier(matchedGems),
            MatchType.Overlapping => combatMultiplierProvider.GetOverlappingMatchMultiplier(matchedGems),
            _ => 1,
        };
    }
}
