/*
 * Checks how waits, posted work, routines and repeated calls go on as frames pass. Nothing here
 * depends on the real clock: a test starts something, Run steps the loop by a fixed time, 0.1
 * seconds unless told otherwise, and the result is read afterwards. The loop works on the thread
 * of the test, so the outcome is settled when Run returns.
 */
namespace Corvel.Engine.Tests;

using System.Collections;

public sealed class WaitTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static void Run(int frames, float seconds = 0.1f)
    {
        for (var i = 0; i < frames; i++) Loop.Step(seconds);
    }

    [Fact]
    public void GameSecondsStandStillInAPauseAndThePlayersDoNot()
    {
        var game = Loop.Seconds(1);
        var player = Loop.Delay(1000);
        // Ten frames of 0.1 make one second for the player and none for the game. At scale 2, five
        // frames then give 5 × 0.1 × 2 = 1 game second.
        Time.Scale = 0;
        Run(10);
        Assert.True(player.IsCompletedSuccessfully);
        Assert.False(game.IsCompleted);

        Time.Scale = 2;
        Run(5);
        Assert.True(game.Ended());
    }

    /// <summary>All three end in one long frame.</summary>
    [Fact]
    public void EqualWaitsEndInTheOrderInWhichTheyBegan()
    {
        var order = "";
        // The shortest wait is begun last and still ends first, so the order of beginning decides
        // only between equal ends.
        foreach (var (name, seconds) in new[] { ("second", .1), ("third", .1), ("first", .05) }) Note(name, seconds);
        Run(1);
        Assert.Equal("first second third ", order);

        async void Note(string name, double seconds)
        {
            await Loop.Seconds(seconds);
            order += name + " ";
        }
    }

    [Fact]
    public void ACancelledWaitEndsWithFalse()
    {
        using var cancel = new CancellationTokenSource();
        var wait = Loop.Seconds(10, cancel.Token);
        Run(1);
        cancel.Cancel();
        Run(1);
        Assert.False(wait.Ended());
        // With a token that is cancelled beforehand the wait is over at once, without a frame.
        Assert.False(Loop.Delay(10, cancel.Token).Ended());
    }

    [Fact]
    public void WorkOfOtherThreadsGoesOnHereAndItsFailuresAreLogged()
    {
        using var log = new LogCapture();
        var here = Environment.CurrentManagedThreadId;
        var wentOnIn = 0;
        var context = Loop.Context;
        var other = new Thread(() =>
        {
            context.Post(_ => throw new InvalidOperationException("broken"), null);
            context.Post(_ => wentOnIn = Environment.CurrentManagedThreadId, null);
        });
        other.Start();
        // Both posts are queued before a frame runs. The first one throws, and the second must run
        // all the same.
        other.Join();

        Run(2);

        Assert.Equal(here, wentOnIn);
        Assert.Contains("broken", Assert.Single(log.Lines));
    }

    [Fact]
    public void ARoutineRunsItsFirstStepAtOnceAndEndsWithTheActivityOfItsObject()
    {
        var owner = SceneObject.Create("Owner");
        var steps = 0;
        var cleaned = false;
        IEnumerator Steps()
        {
            try
            {
                while (true)
                {
                    steps++;
                    yield return Wait.Seconds(0.2);
                    yield return Inner();
                }
            }
            finally
            {
                cleaned = true;
            }
        }
        IEnumerator Inner()
        {
            yield return null;
            steps += 10;
        }

        var routine = Loop.StartRoutine(owner, Steps());
        Assert.Equal(1, steps);
        // The second frame completes the 0.2 seconds and enters Inner, which waits a frame. The
        // third adds 10 and goes straight round the outer loop for one more: 1 + 10 + 1 = 12.
        Run(3);
        Assert.Equal(12, steps);

        owner.SetActive(false);
        owner.SetActive(true);
        Run(10);
        Assert.Equal(12, steps);
        Assert.True(cleaned);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void ARepeatedCallComesAtOnceAndThenInItsRhythmUntilStopped()
    {
        var calls = 0;
        var repeat = Loop.Repeat(SceneObject.Create("Owner"), () => calls++, seconds: 0.5);
        Assert.Equal(1, calls);
        // One second at a rhythm of 0.5 adds two calls to the immediate one.
        Run(10);
        Assert.Equal(3, calls);
        repeat.Stop();
        Run(10);
        Assert.Equal(3, calls);
    }
}
