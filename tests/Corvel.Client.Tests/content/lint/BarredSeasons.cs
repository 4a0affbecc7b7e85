/*
 * Checks each battle pass for milestones, for a currency that players do not spend, and for a run
 * of days that the game can remember; then checks that each side of a milestone holds one thing at
 * most. The mistakes are yielded one by one, so the work is done only while the caller enumerates.
 */
namespace Corvel.Client.Tests.Content;

using Corvel.Model.Ged.Shop;

/// <summary>Can everybody climb the path of each battle pass without paying for it?</summary>
sealed class BarredSeasons : IContentCheck
{
    /// <summary>The game remembers so many days.</summary>
    const int RememberedDays = 30;

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // A negative amount is a price, so a currency counts as spent as soon as one item asks for
        // it.
        var spent = content.Items.Where(entry => entry.Item.ItemAmount < 0).Select(entry => entry.Item.DefinitionId).ToHashSet();
        foreach (var record in content["BattlepassDefinition"])
        {
            var pass = (BattlepassDefinition)record.Read;
            if (!content["BattlepassMilestoneDefinition"].Any(milestone => ((BattlepassMilestoneDefinition)milestone.Read).BattlepassDefinitionId == pass.Id))
                yield return record.Mistake("it has no milestones", "Write some, or the screen has nothing to show");
            if (spent.Contains(pass.CurrencyToFollow))
                yield return record.Mistake($"it follows {pass.CurrencyToFollow}, which players spend", "Its end would take away what they have saved: follow something that buys nothing");
            // Exactly 30 days still pass; 31 is the first number reported.
            if (pass.RequiredRegularityInDays > RememberedDays)
                yield return record.Mistake($"nobody can come on {pass.RequiredRegularityInDays} days in a row", $"The game remembers {RememberedDays}");
        }
        foreach (var record in content["BattlepassMilestoneDefinition"])
        {
            var milestone = (BattlepassMilestoneDefinition)record.Read;
            // This runs before the two sides are looked at. A side whose Rewards is null passes,
            // as does one with a single entry.
            milestone.InitializeRewards();
            if (new[] { milestone.FreeReward, milestone.PremiumReward }.Any(reward => reward.Rewards is { Count: > 1 }))
                yield return record.Mistake("one side holds several things", "There is room for one: put the others at a milestone of their own");
        }
    }
}
