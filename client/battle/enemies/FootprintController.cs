namespace Corvel.Battle.Enemy;

using System.Numerics;

/// <summary>The coloured plate that an enemy stands on: it shows how many cells the enemy takes.</summary>
public sealed class FootprintController : Component
{
    [Setting] SpriteRenderer _spriteRenderer = null!;

    public void Init((Vector3 Center, Vector3 Extents) worldBounds)
    {
        _spriteRenderer.Color = Color.Clear;
        _spriteRenderer.Size = new(worldBounds.Extents.X * 2, worldBounds.Extents.Y * 2);
        Owner.WorldPosition = worldBounds.Center;
    }

    public void FadeIn(FactionColor factionColor, float fadeInTime) =>
        _spriteRenderer.DoColor(FactionVisualColors.GetVisualColor(factionColor), fadeInTime);

    protected override void OnWake() => _spriteRenderer.Color = Color.Clear;

    protected override void OnDisabled() => Tweens.Kill(_spriteRenderer);
}
