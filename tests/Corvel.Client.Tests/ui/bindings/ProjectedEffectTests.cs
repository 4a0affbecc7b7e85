/*
 * Checks that projector bindings load their objects late, swap them without a gap and give back
 * what they borrowed. SlowShelf replaces the resource service and holds a load until Deliver is
 * called, so a test can look at the screen while a load is under way. The loans it records in Lent
 * show, through IsLoaded, which resources are still held. The shelf must be registered before the
 * screen is shown, because the first load starts then.
 */
namespace Corvel.Client.Tests.UI.Bindings;

using System.Numerics;

/// <summary>An effect beside a living figure, from a shelf that takes its time.</summary>
public sealed class ProjectedEffectTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly SlowShelf shelf = new();
    readonly Box box = new() { Value = "Sparks" };

    public void Dispose() => screen.Dispose();

    [Fact]
    public void TheOldEffectStaysUntilTheNewOneIsThereAndEachIsGivenBack()
    {
        screen.Services.RegisterSingleton<IAddressableResourceService>(shelf);
        foreach (var effect in (string[])["Sparks", "Snore"]) screen.Install($"{effect}.xml", $"""<Object name="{effect}"><ParticleSystem /></Object>""");
        var place = screen.Show("""
            <Object><DataContext AssociatedViewModelType="Box" />
              <UIProjector><VFXData position="4 5" delay="0.5" /></UIProjector><UIProjectorVFXBinding AssociatedMember="Value" AllowNullValues="true" />
            </Object>
            """, box);
        // The load has begun but is held back, so the place is still empty.
        Assert.Equal("", Shown());
        shelf.Deliver(screen);
        Assert.Equal("Sparks", Shown());
        var sparks = place.Children[0];
        // Position and delay come from VFXData: "4 5" becomes (4, 5, 0), and the delay goes to the
        // particle system.
        Assert.Equal((new Vector3(4, 5, 0), .5f), (sparks.LocalPosition, sparks.Get<ParticleSystem>()!.StartDelay));

        // Setting the same value twice must ask for one load. The list of loans below would
        // otherwise have a third entry.
        box.Value = "Snore";
        box.Value = "Snore";
        screen.Step(.016f);
        Assert.Equal("Sparks", Shown());
        shelf.Deliver(screen);
        Assert.Equal("Snore", Shown());
        Assert.Equal(["Sparks", "Snore"], shelf.Lent.Select(loan => loan.Path));
        // Sparks is given back once Snore has taken its place, and Snore is still on loan.
        Assert.Equal([false, true], shelf.Lent.Select(loan => loan.IsLoaded));

        // A frame passes before the children are counted, so that a removed object can leave the
        // tree.
        place.Get<UIProjectorVFXBinding>()!.FinalizeView();
        screen.Step(.016f);
        Assert.Equal("", Shown());
        Assert.DoesNotContain(shelf.Lent, loan => loan.IsLoaded);

        string Shown() => string.Join(' ', place.Children.Select(effect => effect.Name));
    }

    [Fact]
    public void AFigureThatIsLeftAndAskedForAgainBeforeItComesIsGivenBackAsOftenAsItWasLent()
    {
        screen.Services.RegisterSingleton<IAddressableResourceService>(shelf);
        screen.Install("Sparks.xml", "<Object />");
        var figure = screen.Show("""<Object><DataContext AssociatedViewModelType="Box" /><UIProjector /><UIProjectorEntityBinding AssociatedMember="Value" /></Object>""", box).Get<UIProjectorEntityBinding>()!;
        // The first load is still waiting when the view is finalized and bound again, so two loads
        // are open and Deliver completes both. The one nobody wants must be given back at once,
        // the other at the last FinalizeView.
        figure.FinalizeView();
        figure.Bind();
        shelf.Deliver(screen);
        Assert.Equal(2, shelf.Lent.Count);
        Assert.Single(shelf.Lent, loan => loan.IsLoaded);
        figure.FinalizeView();
        Assert.DoesNotContain(shelf.Lent, loan => loan.IsLoaded);
    }

    /// <summary>
    /// Wraps the real service and delays loads by path. The other members throw, so a binding that
    /// took another way would fail its test.
    /// </summary>
    sealed class SlowShelf : IAddressableResourceService
    {
        readonly AddressableResourceService inner = new();
        TaskCompletionSource delivery = new();

        public List<LoadedResource<SceneObject>> Lent { get; } = [];

        public void Deliver(TestScreen screen)
        {
            // The new source is put in place before the old one is completed, because SetResult
            // can run waiting code at once. A load started from there then waits for the next
            // delivery. The frames let the continuations finish.
            var (now, _) = (delivery, delivery = new());
            now.SetResult();
            screen.Step(.016f, frames: 3);
        }

        public async Task<LoadedResource<T>> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class
        {
            await delivery.Task;
            var loan = await inner.LoadResource<T>(path, owner, token);
            // The detour through object is needed because T is open here; the cast succeeds for
            // SceneObject and throws for another type.
            Lent.Add((LoadedResource<SceneObject>)(object)loan);
            return loan;
        }

        public Task<LoadedResource<T>> LoadResource<T>(AssetReference reference, Component? owner, CancellationToken token) where T : class => throw new NotSupportedException();
        public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) => throw new NotSupportedException();
        public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, bool worldPositionStays, CancellationToken token) => throw new NotSupportedException();
        public void ReleaseResource<T>(T? resource, Component? owner) where T : class => throw new NotSupportedException();
        public void ReleaseResource(SceneObject? instance) => throw new NotSupportedException();
    }
}
