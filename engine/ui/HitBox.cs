namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Takes the touches on its rectangle, and shows nothing.</summary>
public sealed class HitBox : Graphic
{
    public override bool IsTouchTarget { get => true; set { } }

    internal override int? Look => 0;

    internal override void Draw(Painter painter, SKRect area) { }
}
