/*
 * Dresses one background cell with the sprite for its row; the asset manager must be injected
 * before Init.
 */
namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>The setting that a gem lies in.</summary>
public sealed class CellController : Component
{
    [Inject] BattleAssetManager _battleAssetManager = null!;

    [Setting] SpriteRenderer _spriteRenderer = null!;

    public void Init(GridIndex index, Vector3 worldPosition, Vector2 size)
    {
        _spriteRenderer.Sprite = _battleAssetManager.GetGemBackground(index.Row);
        _spriteRenderer.Size = size;
        // Only X and Y are taken over; the cell keeps its own depth.
        Owner.WorldPosition = worldPosition with { Z = Owner.WorldPosition.Z };
    }
}
