namespace Corvel.UI.Portal;

using System.Globalization;

public enum PortalTileType
{
    None = 0,
    Node = 1,
    Inner = 2,
    Outer = 3,
}

/// <summary>A cell of the board, with its floor, what stands there, and the pieces of way at its left and upper side.</summary>
public sealed class PortalTileViewModel(PortalViewModel board, PortalMissionViewModel? node, int x, int y) : IViewModel
{
    PortalTileGraphicSet? TileSet => board.TileSet;

    /// <summary>Grows to the right.</summary>
    public int X => x;

    /// <summary>Grows upwards.</summary>
    public int Y => y;

    public PortalTileType TileType { get; set; } = PortalTileType.Outer;

    /// <summary>One at most.</summary>
    public IReadOnlyList<PortalMissionViewModel> PortalNodes { get; } = node is null ? [] : [node];

    public PortalMissionViewModel? GetPortalNode => node;

    public bool IsPortalNode => node is not null;

    public bool IsBesidePortalNode => IsPortalNode || new[] { (x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1) }.Any(beside => board.GetTile(beside.Item1, beside.Item2) is { IsPortalNode: true });

    public bool IsCurrentNode => node is { Node.IsCurrentNode: true };

    /// <summary>The same floor lies there on every visit.</summary>
    public string Background => field ??= TileSet is not { } set ? "" : set.GetRandomItem(
        TileType switch
        {
            PortalTileType.Node => set.NodeItems,
            PortalTileType.Inner => set.InnerItems,
            PortalTileType.Outer => set.OuterItems,
            _ => [],
        },
        GetTileRandomSeed);

    public IReadOnlyList<PortalTileDecorationViewModel> DecorationItems => field ??= TileSet?.GetDecorationItems(this) ?? [];

    /// <summary>What moves around the node.</summary>
    public AssetReference? Effect
    {
        get
        {
            if (node is null or { PortalPath: PortalPathState.InaccessibleForever } || TileSet?.GetEffect(this) is not { } effect)
                return null;
            if (effect.NodeActiveState != PortalNodeActiveState.None && effect.NodeActiveState != node.PortalNodeState)
                return null;
            return effect.SpecialHandler == PortalTileEffectSpecialHandler.None || node.BattleType is PortalBattleType.Strong or PortalBattleType.Boss ? new() { Key = effect.Template } : null;
        }
    }

    public int GetTileRandomSeed => Hash(string.Create(CultureInfo.InvariantCulture, $"{board.StageName}-{x}:{y}"));

    // --- The way ---

    /// <summary>To the cell at the left.</summary>
    public PortalWay Left => FindWay(this, board.GetTile(x - 1, y), TileSet?.RoadPortalStraight);

    /// <summary>To the cell above.</summary>
    public PortalWay Up => FindWay(this, board.GetTile(x, y + 1), TileSet?.RoadPortalStraight);

    /// <summary>Across the upper left corner, from the cell at the left to the one above. Where two ways cross, it shows both.</summary>
    public PortalWay Rising => FindRising(FindWay(this, board.GetTile(x - 1, y + 1), "").IsThere ? TileSet?.RoadPortalCross : TileSet?.RoadPortalDiagonal);

    /// <summary>Across the upper left corner, from here.</summary>
    public PortalWay Falling => FindRising("").IsThere ? PortalWay.None : FindWay(this, board.GetTile(x - 1, y + 1), TileSet?.RoadPortalDiagonal);

    PortalWay FindRising(string? picture) => FindWay(board.GetTile(x - 1, y), board.GetTile(x, y + 1), picture);

    PortalWay FindWay(PortalTileViewModel? from, PortalTileViewModel? to, string? picture)
    {
        if (from?.GetPortalNode is not { } one || to?.GetPortalNode is not { } other || !one.LeadsTo(other) && !other.LeadsTo(one))
            return PortalWay.None;
        var isLost = one.PortalPath == PortalPathState.InaccessibleForever || other.PortalPath == PortalPathState.InaccessibleForever;
        return new(picture ?? "", isLost ? board.FadeOutAlpha : 1, IsThere: true);
    }

    /// <summary>Two lanes, over one character after the other. It must never change, or all furniture moves.</summary>
    public static int Hash(string text)
    {
        unchecked
        {
            int[] lanes = [5381, 5381];
            for (var i = 0; i < text.Length; i++) lanes[i % 2] = (lanes[i % 2] * 33) ^ text[i];
            return lanes[0] + lanes[1] * 1566083941;
        }
    }
}

/// <summary>A piece of way: its picture, and how much of it is still to be seen.</summary>
public sealed record PortalWay(string Picture, float Alpha, bool IsThere)
{
    public static readonly PortalWay None = new("", 1, IsThere: false);
}
