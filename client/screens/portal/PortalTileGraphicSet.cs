namespace Corvel.UI.Portal;

using System.Numerics;

/// <summary>What the board of a stage is made of. Pictures are named by their addresses.</summary>
public sealed class PortalTileGraphicSet : DataAsset
{
    public string TileSetName { get; set; } = "";

    /// <summary>Behind the board.</summary>
    public Color BackgroundColor { get; set; }

    /// <summary>Floors far from the way.</summary>
    public List<string> OuterItems { get; set; } = [];

    /// <summary>Floors in front of a node.</summary>
    public List<string> InnerItems { get; set; } = [];

    /// <summary>Floors on which a node stands.</summary>
    public List<string> NodeItems { get; set; } = [];

    /// <summary>The first one that fits a cell stands there.</summary>
    public List<PortalTileDecoration> DecorativeItems { get; set; } = [];

    public List<PortalTileEffect> EffectItems { get; set; } = [];

    /// <summary>Joins the middles of two cells beside each other.</summary>
    public string RoadPortalStraight { get; set; } = "";

    /// <summary>Rises to the right.</summary>
    public string RoadPortalDiagonal { get; set; } = "";

    public string RoadPortalCross { get; set; } = "";

    /// <summary>What moves around a node; none on most.</summary>
    public PortalTileEffect? GetEffect(PortalTileViewModel tile) =>
        tile.GetPortalNode is { } node ? EffectItems.Find(effect => effect.NodeType == node.PortalNodeType) : null;

    public IReadOnlyList<PortalTileDecorationViewModel> GetDecorationItems(PortalTileViewModel tile)
    {
        List<PortalTileDecorationViewModel> found = [];
        var chance = GetRandomValue(0, 1, tile.GetTileRandomSeed);
        foreach (var (i, candidate) in DecorativeItems.Index())
        {
            if (candidate.AvoidPortalNodes && tile.IsBesidePortalNode || !candidate.MayStandAt(tile.X, tile.Y) || chance >= candidate.Likelihood)
                continue;
            var seed = unchecked(tile.GetTileRandomSeed + i);
            found.Add(new(candidate, GetRandomValue(candidate.MinAlpha, candidate.MaxAlpha, seed), seed));
            if (!candidate.AllowMultipleSpecials) break;
        }
        return found;
    }

    /// <summary>The same for each seed, whenever it is asked for.</summary>
    public float GetRandomValue(float min, float max, int tileSeed) =>
        min + (max - min) * new Random(unchecked(tileSeed + PortalTileViewModel.Hash(TileSetName))).NextSingle();

    public string GetRandomItem(IReadOnlyList<string> items, int tileSeed) => items.Count switch
    {
        0 => "",
        1 => items[0],
        var count => items[new Random(unchecked(tileSeed + PortalTileViewModel.Hash(TileSetName))).Next(count)],
    };
}

/// <summary>Something that may stand in a cell.</summary>
[SettingGroup]
public sealed class PortalTileDecoration
{
    public string Name { get; set; } = "";

    /// <summary>One of these pictures.</summary>
    public List<string> Templates { get; set; } = [];

    /// <summary>Others may stand in the same cell.</summary>
    public bool AllowMultipleSpecials { get; set; }

    /// <summary>It stands between these cells, not on them.</summary>
    public Vector2 MinArea { get; set; }

    public Vector2 MaxArea { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Likelihood { get; set; }

    public float MinAlpha { get; set; } = 1;

    public float MaxAlpha { get; set; } = 1;

    /// <summary>It keeps away from the cells beside nodes, too: their ways pass there.</summary>
    public bool AvoidPortalNodes { get; set; }

    public bool MayStandAt(int x, int y) => MinArea.X < x && x < MaxArea.X && MinArea.Y < y && y < MaxArea.Y;
}

/// <summary>What moves around the nodes of a kind.</summary>
[SettingGroup]
public sealed class PortalTileEffect
{
    public string Name { get; set; } = "";

    public PortalNodeType NodeType { get; set; }

    public PortalTileEffectSpecialHandler SpecialHandler { get; set; }

    /// <summary>None: always.</summary>
    public PortalNodeActiveState NodeActiveState { get; set; }

    /// <summary>The address of an object.</summary>
    public string Template { get; set; } = "";
}

public enum PortalTileEffectSpecialHandler
{
    None = 0,

    /// <summary>Only where the foes are more than usual.</summary>
    StrongEnemy = 1,
}

/// <summary>Something that stands in a cell.</summary>
public sealed class PortalTileDecorationViewModel(PortalTileDecoration specialGraphic, float alpha, int seed) : IViewModel
{
    public PortalTileDecoration SpecialGraphic => specialGraphic;

    public float Alpha => alpha;

    public string GetDecorativeTemplate => specialGraphic.Templates[new Random(seed).Next(specialGraphic.Templates.Count)];
}
