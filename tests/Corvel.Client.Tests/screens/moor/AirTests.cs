/*
 * Builds small scenes from markup on a test screen, moves time on in steps of a tenth of a second,
 * and checks where the components have put themselves and how they look. No game is started; the
 * screen is the only thing to dispose of.
 */
namespace Corvel.Client.Tests.Screens;

using System.Numerics;
using Corvel.Client.Tests.UI;

/// <summary>What moves over the land and about the lamps by itself.</summary>
public sealed class AirTests : IDisposable
{
    readonly TestScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// The fade runs from 10 to 14. A size of 9 lies before it and gives 1, 15 lies beyond it and
    /// gives 0, and 12 gives (14 - 12) / (14 - 10) = .5.
    /// </summary>
    [Theory]
    [InlineData(9, 1)]
    [InlineData(12, .5)]
    [InlineData(15, 0)]
    public void WeatherStaysWithTheEyeAndThinsOutFromFarAway(float size, float strength)
    {
        var land = screen.Show($"""
            <Object>
              <Object name="Eye" position="7 3"><Camera orthographicSize="{size}" /></Object>
              <Object name="Weather"><AdventureParticleCameraFollower particles="." camera="Eye" fadeStart="10" fadeEnd="14" /><Object name="Snow"><ParticleSystem /><ParticleRenderer /></Object></Object>
            </Object>
            """);
        Loop.Step(.1f);
        var snow = land.InChildren<ParticleRenderer>()!;
        Assert.Equal(strength, snow.Material!.GetFloat("_Alpha"));
        Assert.Equal(land.InChildren<Camera>()!.Owner.WorldPosition, snow.Owner.WorldPosition);
    }

    [Theory]
    [InlineData("Linear", "0 1 2 0")]
    [InlineData("ReverseLinear", "0 2 1 0")]
    public void AMothVisitsItsLampsInOrder(string motion, string expected)
    {
        var town = screen.Show($"""
            <Object>
              <Object name="A" position="0 100" /><Object name="B" position="100 0" /><Object name="C" position="-100 0" />
              <Object name="Moth"><SpriteWaypointMover motionType="{motion}" speed="1"><Waypoints><Item>A</Item><Item>B</Item><Item>C</Item></Waypoints></SpriteWaypointMover></Object>
            </Object>
            """);
        var (lamps, moth) = (town.Children.Take(3).ToList(), town.Children[3]);
        List<int> visited = [];
        // 45 steps of .1 make 4.5 seconds, in which the moth has to reach four lamps.
        for (var i = 0; i < 45; i++)
        {
            Loop.Step(.1f);
            var lamp = lamps.FindIndex(lamp => Vector3.Distance(lamp.LocalPosition, moth.LocalPosition) < .5f);
            // The moth can be near a lamp for several steps, so a lamp counts only when it differs
            // from the last one. The return to lamp 0 therefore counts again.
            if (lamp >= 0 && (visited.Count == 0 || visited[^1] != lamp)) visited.Add(lamp);
        }
        Assert.Equal(expected, string.Join(' ', visited.Take(4)));
    }
}
