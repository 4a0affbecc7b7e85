namespace Corvel.UI.Portal;

/// <summary>What a node looks like.</summary>
public enum PortalNodeActiveState
{
    None = 0,
    Start = 1,
    Completed = 2,
    Uncompleted = 3,
    Current = 4,
    NormalEnemy = 5,
    Portal = 6,
}

/// <summary>Whether the player can still come to a node.</summary>
public enum PortalPathState
{
    InaccessibleForever = 0,
    Accessible = 1,

    /// <summary>With the next step.</summary>
    DirectAccess = 2,
}

/// <summary>A node of the present stage.</summary>
public sealed class PortalMissionViewModel(PortalMissionNode node, PortalStageNode stage, IContentManager? content, float fadeOutAlpha) : IViewModel
{
    /// <summary>Pictures of foes are three hundred high, and as wide as the foe.</summary>
    const int WideFoe = 4;

    public PortalMissionNode Node => node;

    /// <summary>The player can enter it now.</summary>
    public bool Available { get; } = stage.GetNodeState(node) == MissionStateFlags.Available;

    public PortalPathState PortalPath { get; set; }

    public PortalNodeActiveState PortalNodeState =>
        node.NodeType == PortalNodeType.Portal ? PortalNodeActiveState.Portal
        : node.IsCurrentNode ? PortalNodeActiveState.Current
        : node.IsMissionCompleted ? PortalNodeActiveState.Completed
        : PortalNodeActiveState.Uncompleted;

    public float NodeAlpha => PortalPath == PortalPathState.InaccessibleForever ? fadeOutAlpha : 1;

    public bool DirectAccess => PortalPath == PortalPathState.DirectAccess;

    public PortalNodeType PortalNodeType => node.NodeType;

    public PortalBattleType BattleType => node.BattleSettings?.BattleType ?? PortalBattleType.None;

    /// <summary>The start is behind everybody.</summary>
    public bool IsCompleted => node.IsMissionCompleted || node.NodeType == PortalNodeType.Start;

    /// <summary>The team stands here.</summary>
    public bool IsTeamHere => node.IsCurrentNode;

    /// <summary>The team has left it.</summary>
    public bool IsBehind => IsCompleted && !IsTeamHere;

    /// <summary>Who goes ahead; nobody as long as nobody has fought.</summary>
    public string LeaderPicture { get; init; } = "";

    public bool LeadsTo(PortalMissionViewModel other) => node.Connections.Contains(other.Node.NodeNumber);

    // --- Its picture ---

    public string Plate => $"map/Node-{Size}-{(IsCompleted ? "Done" : DirectAccess ? "Current" : "Locked")}";

    string Size => BattleType switch
    {
        PortalBattleType.Strong => "Boss",
        PortalBattleType.Boss => "Final",
        _ => "Normal",
    };

    /// <summary>The thing that stands for a node without a fight. Where the team stands, it covers nothing.</summary>
    public string Thing => node.NodeType is PortalNodeType.Battle or PortalNodeType.Portal || IsTeamHere ? "" : $"portal/Node-{node.NodeType}";

    public string Gate => node.NodeType == PortalNodeType.Portal ? "portal/Node-Portal" : "";

    /// <summary>Also a great one, where others stand beside it.</summary>
    public string SmallFoe => Foe is { } foe && !HasRoomToSpread ? foe.PreviewPrefabPath! : "";

    public string WideFoePicture => IsAtWall ? "" : WideFoePath;

    /// <summary>Leans inwards, or its tail would leave the room.</summary>
    public string WideFoeAtWallPicture => IsAtWall ? WideFoePath : "";

    string WideFoePath => Foe is { } foe && HasRoomToSpread ? foe.PreviewPrefabPath! : "";

    bool HasRoomToSpread => Foe is { Width: >= WideFoe } && !stage.Nodes.Any(other => other.Y == node.Y && Math.Abs(other.X - node.X) == 1);

    bool IsAtWall => node.X == PortalViewModel.LastColumn;

    /// <summary>The greatest of those who wait there; nobody once they are beaten.</summary>
    EnemyDefinition? Foe => field ??= node.IsMissionCompleted || node.BattleSettings?.BattleLevelDefinition is not { } battle || content is null ? null
        : content.GetBattleDataProvider().GetBattleLevelDefinition(battle).EnemyWaveDefinitions
            .SelectMany(wave => wave.WaveEnemyLayoutDefinitions)
            .Select(foe => content.GetEnemyProvider().GetDefinition(foe.Id))
            .MaxBy(foe => foe.Width);

    public override string ToString() => node.Id;
}
