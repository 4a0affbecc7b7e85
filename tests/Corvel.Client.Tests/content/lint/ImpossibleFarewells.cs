namespace Corvel.Client.Tests.Content;

/// <summary>
/// Does every farewell have its price, and every price somebody who may leave? Of the rarest only copies below the top go, of all
/// others those who have reached it.
/// </summary>
sealed class ImpossibleFarewells : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var rows = content[nameof(ScrapExchangeDefinition)].Select(record => (Record: record, Row: (ScrapExchangeDefinition)record.Read)).Where(row => row.Row.RarityCanBeScrapped).ToList();
        var tiers = content[nameof(CharacterTierDefinition)].Select(record => (Record: record, Tier: (CharacterTierDefinition)record.Read)).ToList();
        foreach (var (record, row) in rows.Where(row => !tiers.Exists(tier => MayLeave(tier.Tier, row.Row.TargetTier, row.Row.TargetRarity))))
            yield return record.Mistake($"no {row.TargetTier} hero can leave as {row.TargetRarity}", "Name a rarity at which they may go");
        foreach (var (record, tier) in tiers)
        {
            foreach (var rarity in Enum.GetValues<Rarity>().Where(rarity => MayLeave(tier, tier.Tier, rarity)))
            {
                if (!rows.Exists(row => (row.Row.TargetTier, row.Row.TargetRarity) == (tier.Tier, rarity)))
                    yield return record.Mistake($"nothing is paid for a {tier.Tier} hero who leaves as {rarity}", "Write a ScrapExchangeDefinition");
            }
        }
    }

    static bool MayLeave(CharacterTierDefinition tier, Tier wanted, Rarity rarity) =>
        tier.Tier == wanted && (wanted == Tier.Mega ? rarity >= tier.StartingRarity && rarity < tier.MaxRarity : rarity == tier.MaxRarity);
}
