namespace Corvel.Model.Adventure.Quests;

using Newtonsoft.Json;

/// <inheritdoc cref="ICampaignQuestListModel" />
public sealed class CampaignQuestListModel : Orlend.Sdk.ModelFramework.Model, ICampaignQuestListModel
{
    [JsonProperty]
    ModelRef<IHiddenAreasModel>? _hiddenAreasModel;

    [JsonProperty]
    List<CampaignQuestProgress> _questProgresses = [];

    [JsonProperty]
    HashSet<string> _campaignQuestIds = [];

    [JsonIgnore]
    public int AvailableQuestCount => _campaignQuestIds.Count;

    [JsonIgnore]
    public int CompletedQuestCount => _questProgresses.Count(quest => quest.QuestCompleted);

    [JsonIgnore]
    public IReadOnlyList<CampaignQuestProgress> QuestProgresses => _questProgresses;

    public void Initialize(IHiddenAreasModel hiddenAreasModel, IEnumerable<string> availableQuests)
    {
        hiddenAreasModel.ThrowIfNull(nameof(hiddenAreasModel));
        availableQuests.ThrowIfNull(nameof(availableQuests));
        HashSet<string> questIds = [.. availableQuests];
        if (questIds.Any(string.IsNullOrEmpty))
            throw new ArgumentException("Provided an empty string as available quest ID");
        _hiddenAreasModel = hiddenAreasModel.ToRef();
        _campaignQuestIds = questIds;
    }

    public void InitializeNonSerializedDependencies(IAdventureDefinitionProvider definitionProvider)
    {
        // Whoever had a quest that the game has dropped since goes on without it.
        HashSet<string> known = [.. definitionProvider.GetAdventureQuestDefinitions().Select(quest => quest.Id)];
        _questProgresses.RemoveAll(quest => !known.Contains(quest.Id));
        _campaignQuestIds.IntersectWith(known);
        foreach (var quest in _questProgresses)
            quest.UpdateDefinition(definitionProvider.GetAdventureQuestDefinition(quest.Id));
    }

    public bool HasQuest(string questId)
    {
        questId.ThrowIfNullOrEmpty(nameof(questId));
        return _questProgresses.Exists(quest => quest.Id == questId);
    }

    public void StartQuest(AdventureQuestDefinition questDefinition)
    {
        questDefinition.ThrowIfNull(nameof(questDefinition));
        if (HasQuest(questDefinition.Id))
            throw new InvalidOperationException($"Quest with Id {questDefinition.Id} already exists");
        _questProgresses.Add(new CampaignQuestProgress(questDefinition));
    }

    public void EnterGameEventEntries(GameEventEntry[] eventEntries)
    {
        foreach (var entry in eventEntries)
        {
            foreach (var quest in _questProgresses)
            {
                if (quest.QuestDefinition.RuleEvent == entry.GameEvent && TagUtility.EvaluateAndRecordTags(entry.Tags, quest))
                    ProgressQuest(entry.Amount, quest);
            }
        }
    }

    public void ProgressQuest(int amount, CampaignQuestProgress questProgress)
    {
        var wasCompleted = questProgress.QuestCompleted;
        questProgress.CurrentProgress =
            System.Math.Min(questProgress.CurrentProgress + amount, questProgress.QuestDefinition.RequiredProgress);
        if (!wasCompleted && questProgress.QuestCompleted)
            _hiddenAreasModel.GetRequired().HandleQuestCompleted(questProgress.Id);
    }
}
