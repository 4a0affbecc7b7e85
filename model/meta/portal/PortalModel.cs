namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player's portal run, stage after stage.</summary>
public sealed class PortalModel : MissionWorkflow<PortalStageNode, PortalEdge>, IModel, IViewModel, IAnalyzable
{
    PortalModelAnalytics? _analytics;

    const int NoStage = -1;

    [JsonProperty("AcquiredCharacters")]
    InventoryItemCollection _acquiredCharacters = new();

    [JsonProperty("AcquiredRelics")]
    List<Relic> _acquiredRelics = [];

    public PortalModel()
    {
        AddLoggingService(new NullLogger());
        AddStateProvider(new StageStateProvider());
    }

    public long RefId { get; set; }

    /// <summary>How everybody fares who has fought in the run.</summary>
    public List<CharacterParticipation> CharacterStates { get; set; } = [];

    /// <summary>The board of a lost battle, with which the next attempt goes on.</summary>
    public EnemyGridState? EnemyGridState { get; set; }

    /// <summary>The characters that the player won on the way.</summary>
    [JsonIgnore]
    public ICharacterInventory AcquiredCharacters => _acquiredCharacters;

    [JsonIgnore]
    public IEnumerable<Relic> AcquiredRelics => _acquiredRelics;

    /// <summary>-1 when the run has no current stage.</summary>
    public int CurrentStage => GetCurrentNode()?.Stage ?? NoStage;

    /// <summary>The kinds of the nodes to which the player can go now, in the order of the nodes.</summary>
    [JsonIgnore]
    public IEnumerable<PortalNodeType> AvailableMissionNodeTypes => AvailableNodes.Select(node => node.NodeType);

    [JsonIgnore]
    public IEnumerable<PortalBattleType> AvailableCombatNodeTypes => AvailableNodes.Select(node => node.BattleSettings?.BattleType).OfType<PortalBattleType>();

    IEnumerable<PortalMissionNode> AvailableNodes => Started && GetCurrentNode() is { } stage
        ? stage.Nodes.Where(node => stage.GetNodeState(node) == MissionStateFlags.Available)
        : [];

    public PortalStageNode? GetCurrentNode() => Nodes.FirstOrDefault(stage => stage.IsCurrentNode);

    /// <summary>Null for a character that has not fought in the run.</summary>
    public CharacterParticipation? FindParticipation(ICharacterItem character) => FindParticipation(character.RefId);

    public CharacterParticipation? FindParticipation(long characterRefId) =>
        CharacterStates.Find(state => state.Character?.RefId == characterRefId);

    /// <summary>Whoever is new to the run has full health and no mana.</summary>
    public CharacterParticipation GetOrAddParticipation(InventoryItem character)
    {
        var participation = FindParticipation(character);
        if (participation is null)
        {
            participation = new CharacterParticipation(character) { HealthPercentage = 1 };
            CharacterStates.Add(participation);
        }
        return participation;
    }

    public bool TryRemoveParticipation(ICharacterItem character) =>
        CharacterStates.RemoveAll(state => state.Character?.RefId == character.RefId) > 0;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new PortalModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
