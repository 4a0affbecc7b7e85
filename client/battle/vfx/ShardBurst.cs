namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>Lets a picture that was drawn in pieces fly apart. Each piece knows the way that it has come from the whole.</summary>
public sealed class ShardBurst : Component
{
    readonly List<(SceneObject Piece, Vector3 Place, Vector3 Way, float Turn)> _pieces = [];

    /// <summary>0: whole; 1: as far apart as it is drawn; more: further.</summary>
    public float Spread
    {
        get;
        set
        {
            field = value;
            Place();
        }
    }

    protected override void OnStart()
    {
        var figure = Get<Figure>()!;
        foreach (var part in figure.Art!.Root.Parts)
        {
            if (part.Flight == default || Owner.Find(part.Name) is not { } piece) continue;
            var way = new Vector3(part.Flight.X, -part.Flight.Y, 0) / Screen.UnitsPerWorldUnit;
            _pieces.Add((piece, piece.LocalPosition, way, -part.Flight.Z));
        }
        Place();
    }

    void Place()
    {
        foreach (var (piece, place, way, turn) in _pieces)
        {
            piece.LocalPosition = place + (way * (Spread - 1));
            piece.LocalAngle = turn * (Spread - 1);
        }
    }
}
