namespace Corvel.Battle.Effects;

using System.Numerics;

/// <summary>The glow of a gem that is about to break.</summary>
public sealed class GemActivationEffectController : Component
{
    [Setting] ParticleSystem? _glow;

    public void Init(Color color, Vector3 localPosition)
    {
        Owner.LocalPosition = localPosition;
        _glow?.StartColor = color;
    }
}
