namespace Corvel.Client.Tests.Content;

using Newtonsoft.Json.Linq;

/// <summary>Do loot drops lie only where somebody opens them? Elsewhere they would stay shut in the inventory for ever.</summary>
sealed class ClosedTrunks : IContentCheck
{
    static readonly string[] Unopened = ["CyclicTaskDefinition", "EventTaskDefinition", "AchievementTaskStageDefinition", "GiftDefinition", "LetterDefinition", "NewsDefinition", "BattlepassMilestoneDefinition"];

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from list in Unopened
        from record in content[list]
        from text in record.Written.Descendants().OfType<JValue>()
        where text.Type == JTokenType.String && ((string)text!).Contains("LootDrop{", StringComparison.Ordinal)
        select record.Mistake($"nobody opens the loot drop in {text.Path}", "Put it into a chest or a mission");
}
