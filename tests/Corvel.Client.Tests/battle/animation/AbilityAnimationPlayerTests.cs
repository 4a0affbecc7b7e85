/*
 * Checks the order, the speed and the failures of queued animations. A test first records entries,
 * each an order given to an animator together with what player.Enqueue returned, and then plays
 * them by ranges of positions. Entries between an opening and a closing animator are played with
 * the multiplier 0.2. The actor notes what it is asked to show, and its tasks end at once or when
 * the test says so, so results can be checked right after a call without stepping the loop.
 */
namespace Corvel.Client.Tests.Battle.Animation;

public sealed class AbilityAnimationPlayerTests : IDisposable
{
    readonly World world = new();
    readonly AbilityAnimationPlayer player = new(reactiveScopeDelayMultiplier: 0.2f);
    readonly Actor actor = SceneObject.Create("Actor").Add<Actor>();
    readonly OpenReactionScopeAnimator open = SceneObject.Create("Open").Add<OpenReactionScopeAnimator>();
    readonly CloseReactionScopeAnimator close = SceneObject.Create("Close").Add<CloseReactionScopeAnimator>();

    public AbilityAnimationPlayerTests()
    {
        // Both brackets work on the player's own stack, so that a close ends the scope that an
        // open began there.
        open.Init(player.ScopeStack);
        close.Init(player.ScopeStack);
    }

    public void Dispose() => world.Dispose();

    /// <summary>Notes what it shows and how fast; a test decides how it ends.</summary>
    public sealed class Actor : EffectAnimator<string>
    {
        public List<string> Shown { get; } = [];
        public Dictionary<string, Func<Task>> Ends { get; } = [];

        /// <summary>
        /// A receipt without an entry in Ends finishes at once. An entry may also throw or return a
        /// failed task, which are two different ways for an animation to fail.
        /// </summary>
        protected override Task AnimateAsync(string receipt, float delayMultiplier, CancellationToken cancelToken)
        {
            Shown.Add(delayMultiplier == 1 ? receipt : $"{receipt} x {delayMultiplier}");
            return Ends.TryGetValue(receipt, out var end) ? end() : Task.CompletedTask;
        }
    }

    /// <summary>
    /// Positions count from 0 in the order of recording, and the brackets take positions too.
    /// </summary>
    void Record(params string[] receipts)
    {
        foreach (var receipt in receipts) actor.EnqueueOrder(receipt, player.Enqueue(actor));
    }

    /// <summary>
    /// The end is exclusive: Play(0, 2) covers the entries 0 and 1.
    /// </summary>
    Task Play(int from, int to, CancellationToken token = default) => player.PlayRangeAsync(new PartialQueueRange(from, to), token);

    [Fact]
    public void AnEntryWaitsForTheOneBefore()
    {
        Record("draw back", "strike");
        var drawnBack = new TaskCompletionSource();
        actor.Ends["draw back"] = () => drawnBack.Task;
        var playing = Play(0, 2);
        Assert.Equal(["draw back"], actor.Shown);
        drawnBack.SetResult();
        Assert.Equal(["draw back", "strike"], actor.Shown);
        Assert.True(playing.IsCompletedSuccessfully);
    }

    /// <summary>
    /// The five entries are blow, open, thorns, close and next blow. Only thorns lies between the
    /// brackets, which share one trigger, so it alone gets the 0.2.
    /// </summary>
    [Fact]
    public void WhatAnswersATriggerIsPlayedFaster()
    {
        var trigger = Guid.NewGuid();
        Record("blow");
        open.EnqueueOrder((default, trigger), player.Enqueue(open));
        Record("thorns");
        close.EnqueueOrder((default, trigger), player.Enqueue(close));
        Record("next blow");
        Assert.True(Play(0, 5).IsCompletedSuccessfully);
        Assert.Equal(["blow", "thorns x 0.2", "next blow"], actor.Shown);
        player.Reset();
        Assert.Equal(0, player.EnqueuedCount);
    }

    /// <summary>
    /// The first range hangs in its open scope while the second begins. Entry 3 must still run at
    /// normal speed, so a scope may count only for the range that opened it.
    /// </summary>
    [Fact]
    public void AReactionInOneRangeDoesNotHurryAnother()
    {
        var trigger = Guid.NewGuid();
        open.EnqueueOrder((default, trigger), player.Enqueue(open));
        Record("long answer");
        close.EnqueueOrder((default, trigger), player.Enqueue(close));
        Record("beside it");
        var answered = new TaskCompletionSource();
        actor.Ends["long answer"] = () => answered.Task;
        var (first, second) = (Play(0, 3), Play(3, 4));
        Assert.Equal(["long answer x 0.2", "beside it"], actor.Shown);
        answered.SetResult();
        Assert.True(first.IsCompletedSuccessfully && second.IsCompletedSuccessfully);
        player.Reset();
    }

    /// <summary>
    /// The first animation throws before it returns a task, the second returns a failed one. Both
    /// are logged, one line each, and the range goes on to its end.
    /// </summary>
    [Fact]
    public void AFailedAnimationDoesNotStopTheBattle()
    {
        using var log = new LogCapture();
        Record("trip", "fall", "go on");
        actor.Ends["trip"] = () => throw new InvalidOperationException("a stone");
        actor.Ends["fall"] = () => Task.FromException(new ArgumentException("a hole"));
        Assert.True(Play(0, 3).IsCompletedSuccessfully);
        Assert.Equal(["trip", "fall", "go on"], actor.Shown);
        player.Reset();
        Assert.Equal(2, log.Lines.Count);
        Assert.Contains("2. Actor, go on", log.Lines[0]);
    }

    [Fact]
    public void LeavingTheBattleEndsTheRange()
    {
        using var leaving = new CancellationTokenSource();
        var trigger = Guid.NewGuid();
        open.EnqueueOrder((default, trigger), player.Enqueue(open));
        Record("leave", "never seen");
        // The animation cancels the token while it runs and ends well itself, yet the next entry
        // must not start.
        actor.Ends["leave"] = leaving.CancelAsync;
        Assert.True(Play(0, 3, leaving.Token).IsCanceled);
        Assert.Equal(["leave x 0.2"], actor.Shown);
        Assert.True(Play(0, 3, leaving.Token).IsCanceled);
    }

    /// <summary>
    /// After 0 to 2 has been played, the cases repeat it, skip entry 2, or reach past the five
    /// entries. Each is refused, and 2 to 5 can still be played, so a refusal must not move the
    /// player on.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(3, 4)]
    [InlineData(2, 6)]
    public async Task ARangeIsPlayedOnceAndInOrder(int from, int to)
    {
        Record("one", "two", "three", "four", "five");
        await Play(0, 2);
        await Assert.ThrowsAnyAsync<Exception>(() => Play(from, to));
        await Play(2, 5);
        Assert.Equal(["one", "two", "three", "four", "five"], actor.Shown);
    }

    /// <summary>
    /// Taking back the open bracket frees position 1 for the next blow, which is then played at
    /// normal speed because no scope was opened.
    /// </summary>
    [Fact]
    public void ABracketThatStayedEmptyIsTakenBack()
    {
        Record("blow");
        open.EnqueueOrder((default, Guid.NewGuid()), player.Enqueue(open));
        player.RemoveLast();
        Record("next blow");
        Assert.True(Play(0, 2).IsCompletedSuccessfully);
        Assert.Equal(["blow", "next blow"], actor.Shown);
    }

    /// <summary>
    /// Reset refuses while an entry is unplayed and leaves the queue as it was, so the count is
    /// still 1.
    /// </summary>
    [Fact]
    public void NothingIsForgottenBeforeItWasShown()
    {
        Record("blow");
        Assert.Throws<InvalidOperationException>(player.Reset);
        Assert.Equal(1, player.EnqueuedCount);
    }
}
