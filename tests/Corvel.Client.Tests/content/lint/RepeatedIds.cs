namespace Corvel.Client.Tests.Content;

/// <summary>Does every record have its id for itself? The later of two would replace the earlier without a word.</summary>
sealed class RepeatedIds : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from same in content.Records.GroupBy(record => (record.List, record.Id))
        where same.Count() > 1
        select same.Last().Mistake($"the id stands in {same.First().File} already", "Give it another");
}
