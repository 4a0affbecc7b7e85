namespace Corvel.Client.Tests.Content;

/// <summary>
/// A generator takes its coils by itself, so nothing else may cost any. And it makes each thing at one speed: who wants more of it
/// in a longer time writes another amount.
/// </summary>
sealed class HungryGenerators : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var levels = content[nameof(ResourceGeneratorDefinition)].Select(record => (Record: record, Level: (ResourceGeneratorDefinition)record.Read)).ToList();
        return levels.SelectMany(level => FindMistakes(level.Record, level.Level)).Concat(FindOtherPrices(content, levels.Select(level => level.Level.UpgradeCostItem).ToHashSet()));
    }

    static IEnumerable<string> FindMistakes(ContentRecord record, ResourceGeneratorDefinition level)
    {
        var made = Enumerable.Range(0, ResourceGeneratorDefinition.RewardTypeCount)
            .SelectMany(group => InventoryParser.ParseToItemDefinitions(level.GetRewardString(group), allowProperties: false)).ToList();
        foreach (var twice in made.CountBy(item => item.DefinitionId).Where(item => item.Value > 1))
            yield return record.Mistake($"it makes \"{twice.Key}\" in two groups", "Give it one amount in one time");
        foreach (var none in made.Where(item => item.ItemAmount <= 0))
            yield return record.Mistake($"it makes no \"{none.DefinitionId}\"", "Leave it out, or give it an amount");
    }

    static IEnumerable<string> FindOtherPrices(WrittenContent content, HashSet<string?> coils) =>
        from entry in content.Items
        let item = entry.Item
        where item.ItemAmount < 0 && coils.Contains(item.DefinitionId)
        select entry.Record.Mistake($"it costs \"{item.DefinitionId}\", which a generator takes unasked", "Ask for something else");
}
