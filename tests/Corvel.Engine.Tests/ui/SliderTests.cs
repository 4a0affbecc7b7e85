/*
 * Checks that a slider sets the width of its fill from its value, with a lower and an upper limit
 * for values strictly between 0 and 1.
 */
namespace Corvel.Engine.Tests;

public sealed class SliderTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Of whoever still stands, a bar shows something; the one of 100 units shows 5 at least.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(.001f, 5)]
    [InlineData(.05f, 5)]
    [InlineData(.5f, 50)]
    [InlineData(.97f, 90)]
    [InlineData(1, 100)]
    public void TheLastBitIsSeenAndSoIsWhatIsMissing(float value, float length)
    {
        var owner = SceneObject.Create("Bar", SceneObject.Create("Canvas").Add<Canvas>().Owner);
        owner.Add<Rectangle>().SizeDelta = new(100, 20);
        var fill = SceneObject.Create("Fill", owner).Add<Rectangle>();
        fill.Stretch();
        var slider = owner.Add<Slider>();
        (slider.Fill, slider.LeastFill, slider.MostFill, slider.Value) = (fill, 5, .9f, value);
        // On 100 units, .001 would give 0.1 and is raised to 5, while .97 is held at 90. Exactly 0
        // and 1 escape both limits.
        Assert.Equal(length, fill.Width, 3);
    }
}
