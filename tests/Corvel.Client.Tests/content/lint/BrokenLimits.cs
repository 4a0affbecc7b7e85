namespace Corvel.Client.Tests.Content;

using System.Reflection;

/// <summary>Does every value keep within the limits that are written at its member? The game itself never asks.</summary>
sealed class BrokenLimits : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content.Records
        from part in PartsOf(record.Read)
        from member in part.GetType().GetProperties()
        from rule in member.GetCustomAttributes().OfType<IContentValidator>()
        let value = member.GetValue(part)
        let fault = rule.Validate(value)
        where fault is not null
        select record.Mistake($"{member.Name} is \"{value}\": {fault}", "Keep within the limits of this member");

    static object[] PartsOf(IGameDataEntry record) =>
        record is AbilityDefinition ability ? [ability, ability.Effects.TriggerDefinition] : [record];
}
