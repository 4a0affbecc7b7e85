namespace Corvel.Model.Adventure.Quests;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>How far the player is in one quest.</summary>
public sealed class CampaignQuestProgress : IViewModel, ITriggerTagRules
{
    [JsonProperty("_usedTriggerTags")]
    HashSet<string> _usedTriggerTags = [];

    public CampaignQuestProgress()
    {
    }

    public CampaignQuestProgress(AdventureQuestDefinition questDefinition)
    {
        QuestDefinition = questDefinition;
        Id = questDefinition.Id;
    }

    /// <summary>Not saved, and looked up again after each load.</summary>
    [JsonIgnore]
    public AdventureQuestDefinition QuestDefinition { get; private set; } = null!;

    public string Id { get; set; } = null!;

    public int CurrentProgress { get; set; }

    public bool RewardsClaimed { get; set; }

    [JsonIgnore]
    public bool QuestCompleted => CurrentProgress >= QuestDefinition.RequiredProgress;

    [JsonIgnore]
    public bool Claimable => QuestCompleted && !RewardsClaimed;

    [JsonIgnore]
    public float CurrentProgressNormalized => (float)CurrentProgress / System.Math.Max(QuestDefinition.RequiredProgress, 1);

    [JsonIgnore]
    public string CurrentProgressString =>
        string.Create(CultureInfo.InvariantCulture, $"{CurrentProgress}/{QuestDefinition.RequiredProgress}");

    [JsonIgnore]
    public string? TitleLocalizationId => QuestDefinition.QuestTitleLocalizationId;

    [JsonIgnore]
    public string? DescriptionLocalizationId => QuestDefinition.QuestDescriptionLocalizationId;

    [JsonIgnore]
    public ReadOnlySet<string> RequiredTags => QuestDefinition.Tags.RequiredTags;

    [JsonIgnore]
    public ReadOnlySet<string> DiscreteTags => QuestDefinition.Tags.DiscreteTags;

    [JsonIgnore]
    public ReadOnlySet<string> TriggerTags => QuestDefinition.Tags.TriggerTags;

    [JsonIgnore]
    public ReadOnlySet<string> ProhibitedTags => QuestDefinition.Tags.ProhibitedTags;

    [JsonIgnore]
    public ReadOnlySet<string> UsedTriggerTags => _usedTriggerTags.AsReadOnly();

    public void RecordMatchingTriggerTags(ISet<string> evaluatedTags) =>
        _usedTriggerTags.UnionWith(TagUtility.FindMatchingTriggerTags(evaluatedTags, TriggerTags, UsedTriggerTags));

    public void UpdateDefinition(AdventureQuestDefinition questDefinition)
    {
        questDefinition.ThrowIfNull(nameof(questDefinition));
        if (questDefinition.Id != Id)
            throw new ArgumentException(
                $"Trying to set quest definition {questDefinition.Id} to a quest progress with a different Id {Id}");
        QuestDefinition = questDefinition;
    }
}
