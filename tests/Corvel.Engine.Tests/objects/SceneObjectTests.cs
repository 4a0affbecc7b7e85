/*
 * Checks how scene objects place themselves under a parent, how searches walk the tree, and what
 * destruction means before the frame is over. Make gives each object a Mark, which the searches
 * find by its class or by the interface IMark, and the names of the owners then show the order of
 * the walk.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class SceneObjectTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    interface IMark;
    sealed class Mark : Component, IMark;

    static SceneObject Make(string name, SceneObject? parent = null)
    {
        var made = SceneObject.Create(name, parent);
        made.Add<Mark>();
        return made;
    }

    [Fact]
    public void ANewParentKeepsTheLocalPlaceOrTheOneInTheWorld()
    {
        var parent = SceneObject.Create("Parent");
        (parent.LocalPosition, parent.LocalAngle, parent.LocalScale) = (new(10, 0, 0), 90, new(2));
        var (local, still) = (SceneObject.Create("Local"), SceneObject.Create("Still"));
        local.LocalPosition = still.LocalPosition = new(1, 0, 0);

        local.SetParent(parent);
        still.SetParent(parent, keepWorld: true);

        // The point (1, 0, 0) is doubled, turned by 90 degrees to (0, 2, 0) and moved by 10. The
        // other object keeps its place, angle and scale in the world instead.
        AssertNear(new(10, 2, 0), local.WorldPosition);
        AssertNear(new(1, 0, 0), still.WorldPosition);
        Assert.Equal((0, 1), (MathF.Round(Angles.AboutZ(still.WorldRotation)), still.WorldScale.X));
        parent.LocalPosition = Vector3.Zero;
        AssertNear(new(0, 2, 0), local.WorldPosition);
        // The parent would become its own descendant, so this is refused.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(local));
    }

    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} is not {expected}");

    [Fact]
    public void SearchesGoDepthFirstAndSkipWhatIsHiddenOrGone()
    {
        var a = Make("A");
        var b = Make("B", a);
        var c = Make("C", b);
        var d = Make("D", a);
        b.SetActive(false);
        // C is active itself but lies under the hidden B, so it is skipped too.
        Assert.Equal("A D", Names(a.AllInChildren<IMark>()));
        Assert.Equal("A B C D", Names(a.AllInChildren<IMark>(includeInactive: true)));
        Assert.Same(a.Get<Mark>(), a.InChildren<IMark>());
        Assert.Same(c.Get<Mark>(), c.InParents<Mark>());
        Assert.Same(d, World.FindObject("/A/D"));
        // C is not a root, and a name without its path does not find it.
        Assert.Null(World.FindObject("C"));

        d.SetFirstSibling();
        // The destroyed mark is gone from searches at once, but leaves its owner's components only
        // with the next frame.
        a.Get<Mark>()!.Destroy();
        Assert.Equal("D B C", Names(World.FindAll<Mark>(includeInactive: true)));
        Loop.Step(0.01f);
        Assert.Empty(a.Components);

        static string Names(IEnumerable<IMark> marks) => string.Join(' ', marks.Select(mark => ((Component)mark).Owner.Name));
    }

    /// <summary>A page may come back in the same frame in which a figure on it was taken away.</summary>
    [Fact]
    public void WhatWasTakenAwayWhileHiddenNeverWakes()
    {
        var page = SceneObject.Create("Page");
        page.SetActive(false);
        var figure = SceneObject.Create("Figure", page).Add<Sleeper>();
        // No frame runs between this and the return of the page, so the figure is still waiting
        // for its removal when its parent becomes active.
        figure.Owner.Destroy();
        page.SetActive(true);
        Assert.False(figure.IsAwake);
    }

    sealed class Sleeper : Component
    {
        public bool IsAwake { get; private set; }

        protected override void OnWake() => IsAwake = true;
    }
}
