/*
 * Describes a quest as data: the event that counts, how often it must happen and the reward as
 * text.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>A quest of a campaign: something to do a number of times for a reward.</summary>
[ContentType("AdventureQuestDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureQuestDefinition : TagGameData, IGameDataEntry
{
    public AdventureQuestDefinition()
    {
    }

    /// <summary>
    /// Sets the rule and the reward but leaves both localization ids null.
    /// </summary>
    public AdventureQuestDefinition(string id, GameEvent ruleEvent, string? ruleTags, string? rewardString, int requiredProgress)
        : base(id, ruleTags)
    {
        RuleEvent = ruleEvent;
        RewardString = rewardString;
        RequiredProgress = requiredProgress;
    }

    /// <summary>What counts as progress.</summary>
    public GameEvent RuleEvent { get; set; }

    [NumberRange(0, int.MaxValue)]
    public int RequiredProgress { get; set; }

    /// <summary>
    /// The JSON name is Reward; the text is not parsed here.
    /// </summary>
    [JsonProperty("Reward")]
    public string? RewardString { get; set; }

    public string? QuestTitleLocalizationId { get; set; }

    public string? QuestDescriptionLocalizationId { get; set; }

    /// <summary>
    /// Derived from RuleEvent, so it is kept out of the JSON and cannot disagree with it.
    /// </summary>
    [JsonIgnore]
    public bool IsCombatQuest => RuleEvent == GameEvent.AdventureEnemyDefeated;
}
