namespace Corvel.UI;

/// <summary>Beside a row: makes it smaller when it has more in it than its width holds.</summary>
public sealed class ShrinkToFit : Component
{
    protected override void OnLateUpdate()
    {
        if (Get<Row>() is not { } row) return;
        var scale = Math.Min(1, row.Rectangle.Width / Math.Max(1, row.Preferred(0)));
        if (Owner.LocalScale.X != scale) Owner.LocalScale = new(scale);
    }
}
