namespace Corvel.Model.Adventure.Quests;

/// <summary>The quests of one campaign. They hear what the player does there, and nothing else.</summary>
public interface ICampaignQuestListModel : IEventRuleListenerModel
{
    /// <summary>How many the campaign has, begun or not.</summary>
    int AvailableQuestCount { get; }

    int CompletedQuestCount { get; }

    /// <summary>Those that have begun, in that order.</summary>
    IReadOnlyList<CampaignQuestProgress> QuestProgresses { get; }

    void StartQuest(AdventureQuestDefinition questDefinition);

    /// <summary>Whether it has begun.</summary>
    bool HasQuest(string questId);

    /// <summary>After each load.</summary>
    void InitializeNonSerializedDependencies(IAdventureDefinitionProvider definitionProvider);

    void ProgressQuest(int amount, CampaignQuestProgress questProgress);
}
