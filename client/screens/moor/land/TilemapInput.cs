/*
 * Watches the touches each frame while the gate is open and someone listens. A touch is noted by
 * finger when it begins; if it ends soon enough and close enough to that place, the tile under it
 * goes to OnTilePressed.
 */
namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>Tells a short touch on a tile from everything else that fingers do on the land.</summary>
public sealed class TilemapInput : Component
{
    const int Fingers = 10;

    [Inject] MapInputGate _gate = null!;

    [Setting] Camera _camera = null!;
    [Setting] Tilemap _ground = null!;
    [Setting] float _longestTap = .4f;

    /// <summary>
    /// Indexed by finger id, which is why ids outside 0 to 9 are passed over.
    /// </summary>
    readonly (double Time, Vector2 Place)[] _began = new (double, Vector2)[Fingers];

    /// <summary>None while no land is open.</summary>
    public Action<TileIndex>? OnTilePressed { get; set; }

    protected override void OnUpdate()
    {
        if (OnTilePressed is null || !_gate.IsOpen) return;
        foreach (var touch in Input.Touches)
        {
            if (touch.FingerId is < 0 or >= Fingers || Input.IsOverInterface(touch.FingerId)) continue;
            if (touch.Phase == TouchPhase.Began) _began[touch.FingerId] = (Time.Now, touch.Position);
            else if (touch.Phase == TouchPhase.Ended && IsTap(touch)) Press(touch.Position);
        }
    }

    bool IsTap(Touch touch)
    {
        var (time, place) = _began[touch.FingerId];
        return !touch.ClicksNothing && Time.Now - time < _longestTap && Vector2.Distance(place, touch.Position) < Input.DragThreshold;
    }

    void Press(Vector2 place)
    {
        var cell = _ground.Grid.WorldToCell(_camera.ScreenToWorld(new(place, 0)));
        // Cells without ground are ignored, so a tap beside the drawn land reports nothing.
        if (_ground[cell] is not null) OnTilePressed!(cell.ToTileIndex());
    }
}
