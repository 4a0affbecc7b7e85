namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The steps of tutorials and what starts them, as the document lists them.</summary>
[ContentTypeContainer("JsonTutorialData", "Packages", false, "{ContentType}")]
public sealed class TutorialDataContainer
{
    [JsonProperty(nameof(TutorialStepData))]
    [GameDataEntryCollection(typeof(TutorialStepData))]
    List<TutorialStepData> _tutorialStepData = [];

    [JsonProperty(nameof(ContextualTutorialRuleDefinition))]
    [GameDataEntryCollection(typeof(ContextualTutorialRuleDefinition))]
    List<ContextualTutorialRuleDefinition>? _contextualTutorialRuleDefinitions = null;

    [JsonIgnore]
    public IReadOnlyList<TutorialStepData> TutorialSteps => _tutorialStepData;

    [JsonIgnore]
    public IReadOnlyList<ContextualTutorialRuleDefinition>? ContextualRuleDefinitions => _contextualTutorialRuleDefinitions;
}
