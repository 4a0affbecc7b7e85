/*
 * Checks relics by themselves first, then the choice that battles offer of them. The first pass
 * compares the steps and the stat of each relic with the enums that name them. The second crosses
 * each distinct tag rule of the portal schedules with each distinct tier list of the stage
 * battles, and counts the relics that pass both.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Does every relic do something, and is there always a choice of them?</summary>
sealed class IdleRelics : IContentCheck
{
    const int Choice = 3;

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var relics = content["RelicDefinition"].Select(record => (RelicDefinition)record.Read).ToList();
        foreach (var record in content["RelicDefinition"])
        {
            foreach (var step in ((string)record.Written["ApplyAtSteps"]!).Split(','))
            {
                // Enum.TryParse ignores blanks around a name, so the second step of "A, B" would
                // parse; the look at its first character catches it. An empty step already fails
                // to parse, so step[0] is not reached.
                if (!Enum.TryParse<RelicApplicationStep>(step, out var known) || char.IsWhiteSpace(step[0]) || known is RelicApplicationStep.Unknwon or RelicApplicationStep.WaveStart)
                    yield return record.Mistake($"nothing happens at the step \"{step}\"", "Name others, with a comma and no blank between them");
                else if (!HasStat(known, ((RelicDefinition)record.Read).TargetValue))
                    yield return record.Mistake($"at {known} it cannot change \"{record.Written["TargetValue"]}\", and whoever holds it could fight no more", "Name a stat");
            }
        }
        // Joined into text because Distinct would compare the collections by reference; equal
        // lists in another order still count as two.
        var offers = (from record in content["StageDefinition"]
                      from node in ((StageDefinition)record.Read).Nodes ?? []
                      where node.BattleSettings is not null
                      select string.Join(",", node.BattleSettings!.RelicTiers ?? [])).Distinct().ToList();
        // Schedules with the same tags give the same counts, so only the first of them is checked
        // and named.
        foreach (var pool in content["PortalScheduleDefinition"].DistinctBy(record => ((PortalScheduleDefinition)record.Read).RelicsPoolTags))
        {
            var rules = new PortalTags(((PortalScheduleDefinition)pool.Read).RelicsPoolTags);
            foreach (var tiers in offers)
            {
                // Three relics left are enough, two are a mistake.
                var left = relics.Count(relic => tiers.Split(',').Contains(relic.Tier) && TagUtility.EvaluateTags(new OrderedSet<string>(relic.Tags), rules));
                if (left < Choice)
                    yield return pool.Mistake($"its pool leaves {left} relics of {tiers}", "Let in more of them");
            }
        }
    }

    /// <summary>
    /// Names must match exactly, case included, and a stat valid at one step may be unknown at
    /// another.
    /// </summary>
    static bool HasStat(RelicApplicationStep step, string name) => step is RelicApplicationStep.GemAttack or RelicApplicationStep.EnemyDirectAttack
        ? Enum.GetNames<DamageStat>().Contains(name)
        : Enum.GetNames<EntityStat>().Contains(name);
}
