namespace Corvel.Model.EventQuests;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>A task of an event. Its progress has a counter of its own, whatever the definition calls its kind.</summary>
public sealed class EventTaskModel : CyclicTaskModel
{
    [JsonIgnore]
    public override string BlackboardKey =>
        string.Format(CultureInfo.InvariantCulture, BlackboardKeyFormat, CyclicTaskType.EventTask, DefinitionId);
}
