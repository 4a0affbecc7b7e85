namespace Corvel.Client.Tests.Content;

/// <summary>Can stars be paid as players expect: doubles first, and unasked only with doubles?</summary>
sealed class GreedyStars : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        foreach (var record in content[nameof(CharacterRarityDefinition)])
        {
            var rarity = (CharacterRarityDefinition)record.Read;
            var costs = rarity.RarityCost ?? [];
            if (rarity.AutoPromotionStrategy != AutoPromotionStrategy.Ignored && costs.Any(cost => !cost.SameCharacter))
                yield return record.Mistake("others than doubles would leave unasked", "Let its AutoPromotionStrategy be Ignored");
            // Each hero pays the first cost that takes them: a double would fill the place of anybody.
            if (costs.SkipWhile(cost => cost.SameCharacter).Any(cost => cost.SameCharacter))
                yield return record.Mistake("a double may be taken for anybody", "Write the costs for the same hero first");
        }
    }
}
