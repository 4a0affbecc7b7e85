/*
 * Resizes a stage 1080 wide from 1920 to 2320 and back, and notes after each change how high the
 * board stands.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class TallScreenTests : IDisposable
{
    readonly TestScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>In a window that changes its shape while the battle goes on.</summary>
    [Fact]
    public void TheBoardStandsAtTheFootOfTallScreensAndComesBack()
    {
        var battle = screen.Show("""<Object name="Battle"><WorldBounds size="10.8 19.2" /><Object name="Board" position="0 0.4"><StandsLowOnTallScreens /></Object></Object>""");
        var places = new List<float>();
        // At 100 pixels to a unit, 400 more pixels add 4 units, 2 of them below the middle: the
        // board goes from 0.4 to -1.6.
        foreach (var height in (int[])[1920, 2320, 1920])
        {
            Stage.Current.Resize(1080, height);
            screen.Step(.1f);
            places.Add(MathF.Round(battle.InChildren<StandsLowOnTallScreens>()!.Owner.LocalPosition.Y, 2));
        }
        Assert.Equal([0.4f, -1.6f, 0.4f], places);
    }
}
