/*
 * Follows health and attack from the last level of the ordinary table up through the hero track
 * and reports where a level adds less than 2 %. The ordinary levels are computed by the
 * EntityProvider, the later ones by the track's own provider, so the step from one to the other is
 * tested as well. Each record of the track gives one mistake at most.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Is every level of the hero track worth its price, the first one too?</summary>
sealed class WeakerLevels : IContentCheck
{
    /// <summary>What a player notices.</summary>
    static readonly FixedPoint s_leastGrowth = new(1.02);
    /// <summary>
    /// Any base would do that is large enough to show 2 %, since only the ratio between levels
    /// counts.
    /// </summary>
    static readonly FixedPoint s_base = new(100);

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var heroes = (EntityProvider)content.Game.GetCharacterProvider();
        var track = content.Game.GetBrenmoorHeroesProvider();
        var lastOfTable = content["CharacterLevelDefinition"].Count();
        foreach (var record in content["BrenmoorHeroesCharacterLevelDefinition"])
        {
            var range = (BrenmoorHeroesCharacterLevelDefinition)record.Read;
            // Levels up to the end of the ordinary table are not the track's concern.
            if (range.MaxLevel <= lastOfTable) continue;
            var (health, attack) = (heroes.GetTotalHealth(s_base, lastOfTable, Rarity.Good), heroes.GetTotalAttack(s_base, lastOfTable, Rarity.Good));
            for (var level = lastOfTable + 1; level <= range.MaxLevel; level++)
            {
                var multiplier = content.Game.GetCharacterUpgradeProvider().GetRarityDefinition(Rarity.Good);
                var next = (Health: track.GetTotalHealth(s_base, level, Rarity.Good, multiplier.HealthMultiplier), Attack: track.GetTotalAttack(s_base, level, Rarity.Good, multiplier.AttackMultiplier));
                // Both values must grow: from 100 health the next level needs at least 102, and
                // strong attack does not make up for weak health.
                if (next.Health < health * s_leastGrowth || next.Attack < attack * s_leastGrowth)
                {
                    yield return record.Mistake($"level {level} is not 2 % stronger than the one before", "Begin with what the levels before are worth together, and let each add a little");
                    break;
                }
                (health, attack) = next;
            }
        }
    }
}
