namespace Corvel.Client.Tests.Content;

/// <summary>Can each club climb to every tier of its boss and come down again, and is everybody paid there?</summary>
sealed class UnfairBosses : IContentCheck
{
    /// <summary>Whoever did the most is paid as if the boss stood so many tiers higher.</summary>
    const int TiersAboveForTheBest = 3;

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        [.. FindBadSteps(content), .. FindSharedFoes(content), .. FindUnpaidTiers(content), .. FindShortDays(content)];

    static IEnumerable<string> FindBadSteps(WrittenContent content)
    {
        var tiers = content["ClubBossProgressionDefinition"]
            .Select(record => (Record: record, Tier: (ClubBossProgressionDefinition)record.Read)).ToList();
        for (var place = 0; place < tiers.Count; place++)
        {
            var (record, tier) = tiers[place];
            if (tier.ClubBossTier != place + 1)
                yield return record.Mistake($"it stands in place {place + 1} and is tier {tier.ClubBossTier}", "Count them from 1");
            if (place == 0 ? tier.RequiredPoints != 0 : tier.RequiredPoints <= tiers[place - 1].Tier.RequiredPoints)
                yield return record.Mistake("no club climbs to it", "The first needs 0 points, each other more than the one before");
            if (tier.PointLoss > tier.RequiredPoints)
                yield return record.Mistake("it takes more points than a club may have there", "Lower its PointLoss");
            if (!content["ClubBossDefinition"].Any(boss => boss.Id == tier.ClubBossPool))
                yield return record.Mistake($"no boss is called \"{tier.ClubBossPool}\"", "Name exactly one");
        }
    }

    /// <summary>The health of a foe is that of the whole club's boss.</summary>
    static IEnumerable<string> FindSharedFoes(WrittenContent content) =>
        from foe in content["ClubBossDefinition"].GroupBy(record => ((ClubBossDefinition)record.Read).BossDefinitionId)
        where foe.Count() > 1
        select foe.Last().Mistake($"{foe.First().Id} is the same foe", "Each tier needs one of its own");

    static IEnumerable<string> FindUnpaidTiers(WrittenContent content)
    {
        var rewards = content["ClubBossRewardDefinition"].ToList();
        var highest = content["ClubBossProgressionDefinition"].Count() + TiersAboveForTheBest;
        foreach (var tier in Enumerable.Range(1, highest).Where(tier => !rewards.Exists(record => ((ClubBossRewardDefinition)record.Read).RewardTier == tier)))
            yield return rewards[^1].Mistake($"nothing is paid in tier {tier}", "Write what");
        foreach (var record in rewards)
        {
            var reward = (ClubBossRewardDefinition)record.Read;
            foreach (var pay in new[] { reward.RewardWin, reward.RewardLoss })
            {
                if (string.IsNullOrEmpty(pay))
                    yield return record.Mistake("somebody goes home with nothing", "Pay for trying, too");
                else if (pay.Contains(nameof(ItemType.LootDrop)))
                    yield return record.Mistake("nobody opens its loot drop", "Give what may lie in it");
            }
        }
    }

    static IEnumerable<string> FindShortDays(WrittenContent content) =>
        from record in content["ConfigDefinition"]
        where record.Id == "ClubBoss.CooldownDuration" && ((ConfigDefinition)record.Read).LongValue >= UnitUtility.HourMs * 24
        select record.Mistake("the boss rests all day", "It gets up at the daily reset, and needs some hours to be fought");
}
