namespace Corvel.Model;

/// <summary>The player's portal run, as rules and screens meet it.</summary>
public interface IPortalModel : IModel, IViewModel
{
    /// <summary>How everybody fares who has fought in the run, in the order in which they first did.</summary>
    List<CharacterParticipation> CharacterStates { get; }

    long StartTime { get; }

    long EndTime { get; }

    /// <summary>How many levels all enemies of the run gain; never negative.</summary>
    int PortalDifficultOffset { get; }

    int PortalEnemyRarityOffset { get; }

    /// <summary>The board of a lost battle, with which the next attempt goes on.</summary>
    EnemyGridState? EnemyGridState { get; set; }

    bool IsPortalCompleted { get; }

    /// <summary>The characters that joined on the way.</summary>
    ICharacterInventory AcquiredCharacters { get; }

    IEnumerable<Relic> AcquiredRelics { get; }

    /// <summary>What is offered and not yet taken.</summary>
    IEnumerable<PortalRewardOption> PortalOptions { get; }

    /// <summary>-1 when the run has no current stage.</summary>
    int CurrentStage { get; }

    /// <summary>-1 while the player stands nowhere.</summary>
    int CurrentStep { get; }

    /// <summary>The kinds of the nodes to which the player can go now, in the order of the nodes.</summary>
    IEnumerable<PortalNodeType> AvailableMissionNodeTypes { get; }

    IEnumerable<PortalBattleType> AvailableCombatNodeTypes { get; }

    /// <summary>A run that was loaded is not launched: whoever joined it lacks what the save does not hold.</summary>
    bool HasLaunched { get; }

    /// <summary>Null when no timetable names the portal: then all relics may be offered.</summary>
    PortalTags? AvailableRelicsTags { get; }

    bool HasPendingPortalSelection { get; }

    /// <summary>The portal's id.</summary>
    string Id { get; set; }

    IEnumerable<PortalStageNode> Nodes { get; }

    IEnumerable<PortalStageNode> EntryNodes { get; }

    IEnumerable<PortalStageNode> ExitNodes { get; }

    IEnumerable<PortalEdge> Edges { get; }

    bool Started { get; }

    MissionWorkflowBuilder<PortalStageNode, PortalEdge> Builder { get; }

    event EventHandler<GraphItemStateChangeEventArgs<PortalStageNode>>? OnNodeStateChange;

    event EventHandler<GraphItemStateChangeEventArgs<PortalEdge>>? OnEdgeStateChange;

    event EventHandler<bool>? OnCompleteStateChange;

    bool IsCompleted { get; }

    MissionStateFlags GetNodeState(PortalStageNode node);

    MissionStateFlags GetEdgeState(PortalEdge edge);

    bool IsRelicAllowedByTags(IReadOnlySet<string> relicTags);

    /// <summary>The same node draws the same numbers each time, and others in every run.</summary>
    IRandomModel GetRandomModelForNode(PortalMissionNode node);

    /// <summary>Null for a character that has not fought in the run.</summary>
    CharacterParticipation? FindParticipation(ICharacterItem character);

    void TryRemoveParticipation(ICharacterItem character, PlayerModel player);

    void RemoveAllAcquiredCharactersFromBattleTeam(PlayerModel player);

    List<CharacterParticipation> GetAllParticipations();

    /// <summary>Whoever is new to the run has full health and no mana.</summary>
    CharacterParticipation GetOrAddParticipation(InventoryItem character, IAnalyticsManager? analytics);

    void SetCurrentNode(PortalStageNode stage);

    PortalStageNode? GetCurrentNode();

    PortalStageNode? FindNodeById(string id);

    bool HasAParticipation(ICharacterItem character);

    void ClearPortalOptions();

    void AddOption(PortalRewardOption option);

    PortalRewardOption GetOption(int index);

    int GetOptionCount();

    void SelectOption(int index, ModelCommandContext context);

    /// <summary>The last moment still counts.</summary>
    bool HasTimerEnded(long time);

    long GetTimeLeft(long time);

    void OverridePortalDifficultyOffset(int difficultyOffset);

    void OverridePortalEnemyRarityOffset(int rarityOffset);

    void MarkAsLaunched(PortalTags? relicsTags);

    void ResetCooldown();

    void ResetPortalSchedulerTimer();

    void SetPortalCompleted();

    /// <summary>Gives those who joined what the save does not hold.</summary>
    void InitializeAcquiredCharacters(ICharacterUpgradeProvider characterProvider);

    void InitializeAcquiredRelicsAnalytics(IAnalyticsManager? analytics);
}
