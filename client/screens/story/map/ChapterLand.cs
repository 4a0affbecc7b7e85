namespace Corvel.ChapterMap;

/// <summary>
/// Turns the common land of the chapter maps into one place. All chapters have their houses, lamps and trees on the same spots;
/// every second one is travelled the other way round.
/// </summary>
public sealed class ChapterLand : Component
{
    /// <summary>Such as "HedgeEnd": the beginning of the names of its pictures.</summary>
    public string Place { get; set; } = "";

    public bool IsMirrored { get; set; }

    /// <summary>How far the map is lit as long as nobody knows the player's progress.</summary>
    public int ReachedMission { get; set; }

    protected override void OnWake()
    {
        foreach (var piece in Owner.AllInChildren<MapPiece>(includeInactive: true)) piece.Settle(Place, ReachedMission);
        if (IsMirrored) Mirror();
    }

    /// <summary>A map that belongs to no player yet lays its own road.</summary>
    protected override void OnStart()
    {
        if (Owner.InChildren<MeshPathBuilder>(includeInactive: true) is { CurveData: null } road)
            road.Get<MeshProgressBar>()?.SetProgressTo(ReachedMission);
    }

    void Mirror()
    {
        foreach (var group in Owner.Children)
            foreach (var thing in group.Children)
                if (thing.Get<Rectangle>() is { } rectangle)
                    rectangle.AnchoredPosition = rectangle.AnchoredPosition with { X = -rectangle.AnchoredPosition.X };
    }
}
