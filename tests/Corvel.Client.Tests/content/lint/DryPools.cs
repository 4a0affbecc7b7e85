/*
 * Checks gacha pools and loot drops in two independent passes, yielding mistakes as it finds them.
 * Pools are grouped by PoolName, and within a series the dated ones must join without gap or
 * overlap. Drops are judged one by one.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Does somebody always answer a call, and does luck make up for what it has kept back?</summary>
sealed class DryPools : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        foreach (var series in content["GachaPoolDefinition"].GroupBy(record => ((GachaPoolDefinition)record.Read).PoolName))
        {
            var pools = series.Select(record => (Record: record, Pool: (GachaPoolDefinition)record.Read)).ToList();
            var dated = pools.Where(entry => entry.Pool.HasTimedAvailability).OrderBy(entry => entry.Pool.StartDate).ToList();
            // The end date still belongs to a pool: after an EndDate of 999 the next must start at
            // 1000, while 1001 leaves a gap and 999 overlaps.
            foreach (var (before, after) in dated.Zip(dated.Skip(1)))
                if (after.Pool.StartDate != before.Pool.EndDate + 1)
                    yield return after.Record.Mistake($"it does not follow {before.Pool.Id} at once", "One ends a millisecond before the next begins");
            // Looks at the last pool as written, not the last by date.
            if (pools[^1].Pool.HasTimedAvailability)
                yield return pools[^1].Record.Mistake("nobody answers when it is over", "Write one without dates behind it");
        }
        foreach (var record in content["LootDropDefinition"])
        {
            var drop = (LootDropDefinition)record.Read;
            // One filter with a comma is allowed, a second is not; a null filter counts as having
            // none.
            if (!string.IsNullOrEmpty(drop.PityId) && new[] { drop.ItemType, drop.Tier, drop.Rarity, drop.Faction }.Count(filter => filter?.Contains(',') == true) > 1)
                yield return record.Mistake("two of its filters have several values", "Pity can only wait for one: give the others a single value");
        }
    }
}
