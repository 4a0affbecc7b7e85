/*
 * Checks that UIProjector scales a wide figure by the place it is shown in, while its feet stay on
 * the lower edge and it stands in the middle.
 */
namespace Corvel.Client.Tests.UI.Widgets;

using System.Numerics;

/// <summary>Living figures on a page, with the game's own templates.</summary>
public sealed class ProjectorTests : IDisposable
{
    readonly World world = new();

    public ProjectorTests()
    {
        KnownTypes.Register(typeof(UIProjector).Assembly);
        PictureLayers.Define();
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(ProjectionContext.LabFloor, 140)]
    [InlineData(ProjectionContext.EnemyPreviewPanel, 105)]
    public void AWideBeastBringsItsOwnMeasureToTheLaboratory(ProjectionContext place, float height)
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        var projector = SceneObject.Create("Foe", canvas).Add<UIProjector>();
        (projector.Rectangle.Size, projector.ProjectionContext) = (new(210, 200), place);
        // The reference is set last, after size and place, and the figure is measured straight
        // away without a frame in between.
        projector.EntityReference = Resources.Load<SceneObject>("enemies/Kilnback");

        var seen = projector.Owner.AllInChildren<Figure>().Single().Bounds;
        // The bounds are in world units; they are brought into the projector's own space so that
        // they can be compared with its rectangle.
        var (feet, head) = (Vector2.Transform(seen.Min, projector.Owner.WorldToLocal), Vector2.Transform(seen.Max, projector.Owner.WorldToLocal));
        // The rectangle is 200 high around its middle, so -100 is its lower edge. Left and right
        // adding up to 0 means the figure is centred.
        Assert.Equal((-100, height, 0), (MathF.Round(feet.Y), MathF.Round(head.Y - feet.Y), MathF.Round(feet.X + head.X)));
    }
}
