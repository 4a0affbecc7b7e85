/*
 * Checks tweens, their eases and sequences on the field value, which To reads and writes through
 * two functions. A new tween runs by itself as the loop is stepped, so a test sets its delay, ease
 * and callbacks before the first Run. Frames are a quarter second long, which keeps the expected
 * values exact.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class TweenTests : IDisposable
{
    readonly World world = new();
    readonly List<string> calls = [];
    float value;

    public void Dispose() => world.Dispose();

    ValueTween<float> To(float target, float duration) => Tweens.Value(() => value, next => value = next, target, duration);

    static void Run(int frames)
    {
        for (var i = 0; i < frames; i++) Loop.Step(0.25f);
    }

    [Fact]
    public void AChangeStartsFromWhatItFindsAfterItsDelayAndEndsOnItsTarget()
    {
        var tween = To(10, 1);
        (tween.Delay, tween.Ease) = (0.5f, Ease.Linear);
        tween.OnStart = () => calls.Add("start");
        tween.OnComplete = () => calls.Add("complete");
        tween.OnKill = () => calls.Add("kill");
        Run(1);
        // Changed during the delay, so the tween must read its start only when the delay is over.
        // After 0.5 seconds of movement the value is 2 + 8 × 0.5 = 6.
        value = 2;
        Run(3);
        Assert.Equal(6, value);
        Run(5);
        Assert.Equal(10, value);
        Assert.Equal(["start", "complete", "kill"], calls);
        Assert.False(tween.IsActive);
    }

    [Theory]
    [InlineData(Ease.Linear, 0.5f)]
    [InlineData(Ease.InQuad, 0.25f)]
    [InlineData(Ease.OutQuad, 0.75f)]
    [InlineData(Ease.InCubic, 0.125f)]
    [InlineData(Ease.OutCubic, 0.875f)]
    [InlineData(Ease.InOutCubic, 0.5f)]
    [InlineData(Ease.OutQuint, 0.96875f)]
    [InlineData(Ease.InExpo, 0.03125f)]
    [InlineData(Ease.OutBack, 1.0877f)]
    [InlineData(Ease.OutElastic, 1.0156f)]
    public void EachEaseHasItsShape(Ease ease, float halfway)
    {
        // The ends must be met exactly, while OutBack and OutElastic may pass 1 on the way.
        Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
        Assert.Equal(halfway, ease.At(0.5f), 3);
    }

    [Fact]
    public void AKilledTweenStaysWhereItIsAndACompletedOneJumpsToItsEnd()
    {
        var killed = To(10, 1);
        killed.OnComplete = () => calls.Add("complete");
        killed.OnKill = () => calls.Add("kill");
        Run(2);
        killed.Kill();
        // The second call does nothing, so the kill is told once. The value stays at 7.5 because
        // an ease that is not set has the shape of OutQuad, 0.75 at half time.
        killed.Kill();
        Run(4);
        Assert.Equal(7.5f, value);
        Assert.Equal(["kill"], calls);

        To(20, 1).Complete();
        Assert.Equal(20, value);
    }

    [Fact]
    public void ATweenCanBeAimedAnewAndRunAgain()
    {
        var tween = To(10, 1);
        tween.Ease = Ease.Linear;
        Run(4);
        // The first second is used up by now, so this also sets a finished tween going again, from
        // 100 to 200.
        tween.Aim(100, 200);
        Run(2);
        Assert.Equal(150, value);
        Run(3);
        tween.Restart();
        Assert.Equal(100, value);
        Run(1);
        Assert.Equal(125, value);
    }

    [Fact]
    public void ASequenceRunsItsPartsInTheirTime()
    {
        var sequence = new TweenSequence()
            .Append(Named("a", 0.5f))
            .Join(Named("b", 0.25f))
            .AppendInterval(0.25f)
            .AppendCall(() => calls.Add("call"))
            .Append(Named("c", 0.25f));
        sequence.OnComplete = () => calls.Add("end");
        // Join lays b beside a, so it adds no time: 0.5 + 0.25 for the interval + 0.25 for c. The
        // call takes none and comes at 0.75.
        Assert.Equal(1, sequence.Duration);
        Run(2);
        Assert.Equal(["a starts", "b starts", "b ends", "a ends"], calls);
        Run(5);
        Assert.Equal(["call", "c starts", "c ends", "end"], calls.Skip(4));

        Tween Named(string name, float duration)
        {
            var tween = To(1, duration);
            tween.OnStart = () => calls.Add(name + " starts");
            tween.OnComplete = () => calls.Add(name + " ends");
            return tween;
        }
    }

    [Fact]
    public void AnEndlessSequenceBeginsEachRoundWhereTheFirstBegan()
    {
        value = 5;
        var there = To(10, 0.5f);
        var back = To(0, 0.5f);
        there.Ease = back.Ease = Ease.Linear;
        var sequence = new TweenSequence { IsEndless = true };
        sequence.Append(there).Append(back);
        Run(5);
        // After 1.25 seconds the second round is halfway from 5 to 10. Had it started from the 0
        // where the first round ended, the value would be 5. A hundred more rounds must not shift
        // it.
        Assert.Equal(7.5f, value);
        Run(400);
        Assert.Equal(7.5f, value);
        Assert.True(sequence.IsActive);
    }

    [Fact]
    public void TweensEndWithTheirObjectAndAreFoundByIt()
    {
        var (gone, kept) = (SceneObject.Create("Gone"), SceneObject.Create("Kept"));
        var (first, second) = (gone.MoveTo(Vector3.One, 10), kept.RotateTo(Angles.Turn(270), 1));
        gone.Destroy();
        Run(2);
        Assert.False(first.IsActive);
        // A turn to 270 degrees is the same as one to -90, so halfway through it the angle lies
        // between the two.
        Assert.True(kept.LocalAngle is < 0 and > -90, "it turns the shortest way");
        Tweens.Kill(kept);
        Assert.False(second.IsActive);
    }
}
