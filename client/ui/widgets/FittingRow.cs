namespace Corvel.UI;

using System.Numerics;

/// <summary>Beside a row: makes everything in it smaller when it holds more than it has room for.</summary>
public sealed class FittingRow : Component
{
    protected override void OnUpdate() => Owner.LocalScale = new Vector3(Math.Min(1, this.GetRequired<Rectangle>().Width / Math.Max(1, this.GetRequired<Row>().Preferred(0))));
}
