namespace Corvel.Model.BulletinBoard;

/// <summary>An errand for which heroes are away for some time.</summary>
public interface ITimedQuest
{
    /// <summary>Null until somebody has left.</summary>
    IReadOnlyTimer? Timer { get; }

    QuestState QuestState { get; }

    /// <summary>Decides how long it takes, whom it asks for and what it pays.</summary>
    int QuestLevel { get; }

    /// <summary>Which of the titles and descriptions it has.</summary>
    int RandomStoryId { get; }

    IEnumerable<QuestCharacterSelection> SelectedCharacters { get; }

    ICharacterSelectionRequirements Requirements { get; }

    string RewardsId { get; }

    bool TryStartQuest(IEnumerable<ICharacterItem> characters, IReadOnlyTimer timer);

    QuestState RefreshState(long currentTime);

    void SetExpired();

    void SetOnCooldown();

    void ClearAssignedCharacters();
}
