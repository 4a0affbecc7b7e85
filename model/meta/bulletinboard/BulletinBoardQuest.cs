namespace Corvel.Model.BulletinBoard;

using Newtonsoft.Json;

public sealed class BulletinBoardQuest : ITimedQuest, IAnalyzable
{
    BulletinBoardQuestAnalytics? _questAnalytics;

    [JsonProperty]
    List<QuestCharacterSelection> _selectedCharacters = [];

    [JsonProperty]
    QuestState _state;

    public BulletinBoardQuest()
    {
    }

    public BulletinBoardQuest(
        ICharacterSelectionRequirements requirements, string rewardsId, int questLevel, int questLocalizationId, int questSlot)
    {
        requirements.ThrowIfNull(nameof(requirements));
        rewardsId.ThrowIfNullOrEmpty(nameof(rewardsId));
        questLevel.ThrowIfNegative(nameof(questLevel));
        Requirements = requirements;
        RewardsId = rewardsId;
        QuestLevel = questLevel;
        RandomStoryId = questLocalizationId;
        QuestSlot = questSlot;
        _state = QuestState.Inactive;
    }

    public int QuestLevel { get; set; }

    public int QuestSlot { get; set; }

    public int RandomStoryId { get; set; }

    public string RewardsId { get; set; } = "";

    [JsonConverter(typeof(AsTypeJsonConverter<Timer>))]
    public IReadOnlyTimer? Timer { get; set; }

    [JsonConverter(typeof(AsTypeJsonConverter<QuestCharacterSelectionRequirements>))]
    public ICharacterSelectionRequirements Requirements { get; set; } = null!;

    [JsonIgnore]
    public QuestState QuestState => _state;

    [JsonIgnore]
    public IEnumerable<QuestCharacterSelection> SelectedCharacters => _selectedCharacters;

    public bool TryStartQuest(IEnumerable<ICharacterItem> characters, IReadOnlyTimer timer)
    {
        if (_state != QuestState.Inactive) return false;
        characters.ThrowIfNull(nameof(characters));
        timer.ThrowIfNull(nameof(timer));
        List<ICharacterItem> selected = [.. characters];
        if (!Requirements.RequirementsMet(selected)) return false;
        _state = QuestState.Active;
        Timer = timer;
        _selectedCharacters = selected.ConvertAll(character => new QuestCharacterSelection(character));
        return true;
    }

    public QuestState RefreshState(long currentTime)
    {
        // Whoever left in the future, by a clock that ran ahead, leaves now.
        if (_state == QuestState.Active && Timer?.StartTime > currentTime)
            Timer = new Timer(currentTime, Timer.Duration);
        if (_state == QuestState.Active && Timer?.TimeExpired(currentTime) == true) _state = QuestState.Completed;
        return _state;
    }

    public void SetExpired() => _state = QuestState.Expired;

    public void SetOnCooldown() => _state = QuestState.OnCooldown;

    public void ClearAssignedCharacters() => _selectedCharacters.Clear();

    public IEmitsRecords GetAnalyticsView() => _questAnalytics ??= new BulletinBoardQuestAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _questAnalytics?.SetExpired();
        _questAnalytics = null;
    }
}
