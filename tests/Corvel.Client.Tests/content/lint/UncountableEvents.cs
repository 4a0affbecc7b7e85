namespace Corvel.Client.Tests.Content;

/// <summary>Can everything that counts what players do be told apart, and does it count only what a game service sees, too?</summary>
sealed class UncountableEvents : IContentCheck
{
    static readonly GameEvent[] OnTheDeviceAlone = [GameEvent.ChangeState, GameEvent.TutorialCompleted];

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var listeners = content.Records.Where(record => record.Read is IEventRuleDefinition).ToList();
        foreach (var same in listeners.GroupBy(record => record.Id).Where(same => same.Count() > 1))
            yield return same.Last().Mistake($"{same.First().List} in {same.First().File} listens under the same id", "Give it another, or the end of one silences both");
        foreach (var record in listeners.Where(record => record.Read is CyclicTaskDefinition or AchievementTaskStageDefinition))
        {
            if (OnTheDeviceAlone.Contains(((IEventRuleDefinition)record.Read).RuleEvent))
                yield return record.Mistake("no game service hears of this event", "Count something else");
        }
    }
}
