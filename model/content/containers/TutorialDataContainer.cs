namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The steps of tutorials and what starts them, as the document lists them.</summary>
[ContentTypeContainer("JsonTutorialData", "Packages", false, "{ContentType}")]
public sealed class TutorialDataContainer
{
    [JsonProperty(nameof(TutorialStepData))]
    public ContentTable<TutorialStepData> TutorialSteps { get; private set; } = new();

    [JsonProperty(nameof(ContextualTutorialRuleDefinition))]
    public ContentTable<ContextualTutorialRuleDefinition>? ContextualRuleDefinitions { get; private set; }
}
