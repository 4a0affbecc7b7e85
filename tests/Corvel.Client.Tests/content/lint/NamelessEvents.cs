namespace Corvel.Client.Tests.Content;

/// <summary>Does everything that outside services are told say what it is?</summary>
sealed class NamelessEvents : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        foreach (var record in content[nameof(ExternalAnalyticsEventDefinition)])
        {
            var told = (ExternalAnalyticsEventDefinition)record.Read;
            if (told.RuleEvent == GameEvent.None)
                yield return record.Mistake("nothing ever raises it", "Give it a RuleEvent");
            if (string.IsNullOrEmpty(told.ExternalEventName))
                yield return record.Mistake("it has no name", "Write an ExternalEventName");
            if (string.IsNullOrEmpty(told.ExternalEventParameterName) != string.IsNullOrEmpty(told.ExternalEventParameterValueExpression))
                yield return record.Mistake("it has a parameter without a value, or a value without a name", "Write both or neither");
        }
    }
}
