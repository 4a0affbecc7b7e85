namespace Corvel.Battle;

/// <summary>Keeps the dusk of the Netherside at the edge of what the camera shows, however tall the screen is.</summary>
public sealed class NethersideVignette : Component
{
    /// <summary>What the battle's camera shows at least, in units of the world.</summary>
    const float NarrowestView = 10.8f, LowestView = 19.2f;

    [Setting] bool _isBottom;

    protected override void OnStart()
    {
        var height = MathF.Max(NarrowestView * Screen.Height / Screen.Width, LowestView);
        Owner.WorldPosition = Owner.WorldPosition with { Y = (_isBottom ? -height : height) / 2 };
    }
}
