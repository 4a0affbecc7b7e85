namespace Corvel.UI;

/// <summary>Shows the icons of purses above everything else while rewards land in them.</summary>
public sealed class FlyingMovementOverlayViewController : Component
{
    readonly Dictionary<FlyingMovementTargetType, FlyingMovementOverlayItem> _items = [];

    public SceneObject OverlayItemTemplate { get; set; } = null!;

    public FlyingMovementOverlayItem GetOverlayItem(FlyingMovementTargetType targetType) => _items[targetType];

    /// <summary>The icon goes to where the target is now: each screen has a purse of its own.</summary>
    public void Register(FlyingMovementTarget target)
    {
        if (target.OverlayImage is not { Sprite: { } sprite } image || target.GetFlyingMovementTargetPosition() is not { } position)
            return;
        if (!_items.TryGetValue(target.TargetType, out var item))
        {
            var copy = OverlayItemTemplate.Copy(Owner);
            copy.Name = $"Overlay-{target.TargetType}";
            _items[target.TargetType] = item = copy.Get<FlyingMovementOverlayItem>()!;
        }
        item.Initialize(position, sprite, image.Owner.Get<Rectangle>()!.Size, target.MaxImageBounce, target.LightsUp);
        target.Overlay = item;
    }
}
