namespace Corvel.UI.Portal;

using System.Numerics;

/// <summary>Lets the lightnings below it strike, one at a time, each in another direction. Nobody can foresee when.</summary>
public sealed class PortalLightningController : Component
{
    IReadOnlyList<ClipPlayer> _lightnings = [];
    float _strikeTimer;

    /// <summary>The least and the most seconds between two of them.</summary>
    public Vector2 StrikeDelay { get; set; } = new(.4f, 4);

    public Vector2 Scale { get; set; } = new(1, 5);

    /// <summary>In degrees.</summary>
    public Vector2 Rotation { get; set; } = new(0, 360);

    protected override void OnStart()
    {
        _lightnings = Owner.AllInChildren<ClipPlayer>();
        _strikeTimer = Chance.Range(StrikeDelay.X, StrikeDelay.Y);
    }

    protected override void OnUpdate()
    {
        _strikeTimer -= Time.Delta;
        if (_strikeTimer > 0) return;
        _strikeTimer = Chance.Range(StrikeDelay.X, StrikeDelay.Y);
        var lightning = _lightnings[Chance.Range(0, _lightnings.Count)];
        lightning.Owner.LocalAngle = Chance.Range(Rotation.X, Rotation.Y);
        lightning.Owner.LocalScale = new(Chance.Range(Scale.X, Scale.Y));
        lightning.Rewind();
        lightning.Play();
    }
}
