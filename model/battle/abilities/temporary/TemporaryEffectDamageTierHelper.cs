namespace Corvel.Model.Battle.Ability.TemporaryEffects;

using System.Globalization;

/// <summary>
/// How hard an effect hits, by the tags of its target: bosses, for one, take less. Tier 0 is for everyone else; each higher
/// tier names the tag that it is for, and the highest that fits counts.
/// </summary>
public sealed class TemporaryEffectDamageTierHelper
{
    const string DamageTierCountKey = "DamageTierCount";
    const string DamageTierFormat = "DamageTier{0}";

    /// <summary>The entry of tier 0 stays empty.</summary>
    readonly string[] _damageTierTags;
    readonly FixedPoint[] _damageTierMultipliers;

    public TemporaryEffectDamageTierHelper(
        ICombatMultiplierProvider combatMultiplierProvider, TemporaryEffectId temporaryEffectId)
    {
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        var damageTierCount = combatMultiplierProvider.GetTemporaryEffectVariable<long>(temporaryEffectId, DamageTierCountKey);
        damageTierCount.ThrowIfNotPositive(nameof(damageTierCount));
        _damageTierTags = new string[damageTierCount];
        _damageTierMultipliers = new FixedPoint[damageTierCount];
        for (var tier = 0; tier < damageTierCount; tier++)
        {
            var variable = string.Format(CultureInfo.InvariantCulture, DamageTierFormat, tier);
            _damageTierTags[tier] = tier == 0
                ? ""
                : combatMultiplierProvider.GetTemporaryEffectVariable<string>(temporaryEffectId, variable);
            _damageTierMultipliers[tier] =
                combatMultiplierProvider.GetTemporaryEffectVariable<FixedPoint>(temporaryEffectId, variable);
        }
    }

    public FixedPoint GetHighestTierMultiplierForTags(IEnumerable<string>? tags)
    {
        for (var tier = _damageTierTags.Length - 1; tags is not null && tier > 0; tier--)
        {
            if (tags.Contains(_damageTierTags[tier])) return _damageTierMultipliers[tier];
        }
        return _damageTierMultipliers[0];
    }
}
