/*
 * Finds SummonTags at any depth of an ability's written JSON, splits the value at spaces and
 * reports it if the enemy provider returns no foe for that set of tags.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Does somebody come when a foe is summoned?</summary>
sealed class MissingSummons : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content["AbilityDefinition"]
        from tags in record.Written.SelectTokens("$..SummonTags")
        where !content.Game.GetEnemyProvider().GetDefinitionsWithTags(((string)tags!).Split(' ').ToHashSet()).Any()
        select record.Mistake($"no foe has all the tags \"{tags}\"", "Name tags of a foe that exists, or its id");
}
