namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>The setting that a gem lies in.</summary>
public sealed class CellController : Component
{
    [Inject] BattleAssetManager _battleAssetManager = null!;

    [Setting] SpriteRenderer _spriteRenderer = null!;
    [Setting] float _fadeInSec = 0.2f;

    public void Init(GridIndex index, Vector3 worldPosition, Vector2 size)
    {
        _spriteRenderer.Sprite = _battleAssetManager.GetGemBackground(index.Row);
        _spriteRenderer.Size = size;
        Owner.WorldPosition = worldPosition with { Z = Owner.WorldPosition.Z };
        var color = _spriteRenderer.Color;
        _spriteRenderer.Color = Color.Clear;
        _spriteRenderer.DoColor(color, _fadeInSec);
    }
}
