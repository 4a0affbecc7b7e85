/*
 * Computes the stats of each hero and foe at the top level and rarity, and turns an exception on
 * the way into a mistake. The sums themselves are thrown away. The query is lazy, so nothing is
 * computed until the mistakes are enumerated.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Do the strongest heroes and foes still have numbers that the game can count?</summary>
sealed class ImpossibleStats : IContentCheck
{
    const Rarity Highest = Rarity.UltraPlus4;

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var heroes = (ICharacterUpgradeProvider)content.Game.GetCharacterProvider();
        var foes = content.Game.GetEnemyProvider();
        // The number of level records serves as the highest hero level, which holds only while
        // there is one record for each level from 1.
        var heroLevel = content["CharacterLevelDefinition"].Count();
        var foeLevel = content["EnemyLevelExtensionDefinition"].Max(record => ((EnemyLevelExtensionDefinition)record.Read).MaxLevel);

        // Records of other kinds give a constant, so they cannot fail here.
        FixedPoint SumUp(IGameDataEntry record) => record switch
        {
            CharacterDefinition hero => heroes.GetTotalHealth(hero, heroLevel, Highest) + heroes.GetTotalAttack(hero, heroLevel, Highest),
            EnemyDefinition foe => new EnemyInstanceDefinition(foe, new(foe.Id, 0, 0, foeLevel, Highest, true, 0, 0), foes).MaxHealth,
            _ => new FixedPoint(1),
        };
        return from record in content.Records
               let fault = Record.Exception(() => SumUp(record.Read))
               where fault is not null
               select record.Mistake($"at the highest level and rarity its stats cannot be computed: {fault.Message}", "Lower the factors of levels or rarities");
    }
}
