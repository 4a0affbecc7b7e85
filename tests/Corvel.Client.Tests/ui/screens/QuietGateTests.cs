/*
 * Checks the order and the moment in which QuietGate opens what has been asked for. Ask hands the
 * gate a place in the order, a name and an opener that writes the name into opened; Pass then lets
 * half a second go by so that waiting requests can have their turn. Tests compare opened with the
 * expected order, or hold the gate shut and look at what stays out.
 */
namespace Corvel.Client.Tests.UI;

using Corvel.UI;

public sealed class QuietGateTests : IDisposable
{
    readonly World world = new();
    readonly QuietGate gate = QuietGate.Of(Stub.Of<IStateMachine>());
    readonly List<string> opened = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void WhatWantsTheSameMomentOpensInOrderWhoeverAsksFirst()
    {
        Ask(QuietOrder.Question, "Do you like it here?");
        Ask(QuietOrder.Notice, "The wireless is full");
        Ask(QuietOrder.Notice, "Two new neighbours");
        // One frame is too short for the gate to open anything, so the later requests still join
        // the same moment and may overtake the earlier ones.
        Loop.Step(.05f);
        Ask(QuietOrder.Lesson, "The summons");
        Ask(QuietOrder.Rewards, "12 coins");
        // This one is no longer wanted when its turn comes, so it is dropped without being opened.
        Ask(QuietOrder.Lesson, "Nobody needs it any more", isWanted: false);
        Pass();
        Assert.Equal(["12 coins", "The summons", "The wireless is full", "Two new neighbours", "Do you like it here?"], opened);
    }

    [Fact]
    public void NothingOpensDuringAWalkAndOnlyWhatComesEarlierDuringALesson()
    {
        var walk = gate.Shut();
        // Without an argument the gate is shut to everything; with Notice it is shut to notices
        // but lets rewards pass, which come earlier in the order.
        var lesson = gate.Shut(QuietOrder.Notice);
        Ask(QuietOrder.Rewards, "12 coins");
        Ask(QuietOrder.Notice, "The wireless is full");
        Pass();
        Assert.Empty(opened);
        walk.Dispose();
        Pass();
        Assert.Equal(["12 coins"], opened);
        lesson.Dispose();
        Loop.Step(.05f);
        // After the lesson ends the gate waits for more than a single frame before it opens the
        // notice.
        Assert.Equal(["12 coins"], opened);
        Pass();
        Assert.Equal(["12 coins", "The wireless is full"], opened);
    }

    [Fact]
    public void WhatIsOpenCanBeAskedForOnceMore()
    {
        using var log = new LogCapture();
        var popup = new TaskCompletionSource();
        // This opener does not write to opened; its task stays unfinished, which keeps the popup
        // open. The one entry counted at the end is thus the second request, held back until
        // SetResult.
        gate.OpenAsync(QuietOrder.Rewards, "12 coins", flights: null, () => true, () => popup.Task, default).Forget();
        Pass();
        Ask(QuietOrder.Rewards, "12 coins");
        popup.SetResult();
        Pass();
        Assert.Equal((1, 0), (opened.Count, log.Lines.Count));
    }

    void Ask(QuietOrder place, string name, bool isWanted = true) => gate.OpenAsync(place, name, flights: null, () => isWanted, () =>
    {
        opened.Add(name);
        return Task.CompletedTask;
    }, default).Forget();

    static void Pass()
    {
        for (var i = 0; i < 10; i++) Loop.Step(.05f);
    }
}
